#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
class ListCollection;
} // namespace rt

namespace game {

class ActionBar;

/// What the members of the alliance ask help for.
class HelpScreen : public BaseScreen {
public:
    HelpScreen();

protected:
    void assetsLoaded() override;

private:
    void createList();
    void showChanges(const Value& data);
    void removeHelped();
    void helpAll();
    /// What can be done with the rows that are there.
    void refreshState();
    int indexOf(const Value& request) const; ///< -1 for one that isn't shown

    Ref<ListCollection> requests_; ///< copies: the rows change by the answers, not with the model
    Ref<ActionBar> bar_;
    Ref<Label> nobody_;
};

} // namespace game
