#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
class List;
class ListCollection;
} // namespace rt

namespace game {

class ScreenTabs;

/// The wars of the alliance under two tabs, its own and those against members. A tap leads to who takes part.
class BaseWarContent : public Container {
public:
    /// `returnId`: the screen that the way back leads to.
    BaseWarContent(double height, const std::string& returnId);

protected:
    void made() override;
    /// Fills the room below the tabs with the list and the note for an empty one.
    virtual void initList();

    const double height_;
    Ref<List> _list;
    Ref<Label> _tips;

private:
    void chooseTab(int index);
    void showWars();
    void openWar();

    const std::string returnId_;
    int _curSelectType; ///< of the chosen tab; a list kind of `WarManager`
    int shownType_;     ///< of the rows in sight, which follow with the server's answer
    Ref<ScreenTabs> _tabBar;
    Ref<ListCollection> wars_;
};

} // namespace game
