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
    void showRequests();
    void helpAll();
    /// What can be done with the rows that are there.
    void refreshState();

    Ref<ListCollection> requests_;
    Ref<ActionBar> bar_;
    Ref<Label> nobody_;
};

} // namespace game
