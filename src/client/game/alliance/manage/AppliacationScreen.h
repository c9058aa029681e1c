#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// Answers players who want to join the alliance. Who is ticked stands in the applications themselves.
class AppliacationScreen : public BaseScreen {
public:
    AppliacationScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createList();
    void createBar();
    const Value& applications() const;
    Value selection() const; ///< user names
    void onTick(const Value& change);
    void selectAll(bool select);
    void showBar(bool visible);
    void answer(int type);

    Ref<List> list_;
    Ref<Label> nobody_;
    Ref<Container> bar_;
    Ref<Check> all_;
};

} // namespace game
