/*
 * Shows the war room in two tabs, each a scrolling view placed under the tab bar and filled from
 * `WarRoomModel`. The details view is built at once, the other when its tab is first chosen.
 */
#include "client/game/warRoom/WarRoom.h"

#include "client/game/warRoom/WarRoomXq.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/TabBar.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTabHeight = 60;

void place(ScrollContainer& view)
{
    view.setY(kTabHeight);
    view.resize(kWidth, BuildingInfoScreen::contentHeight - kTabHeight);
}

} // namespace

void WarRoom::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs({{$("详情"), {}}, {$("概况"), {}}});
    tabs_->resize(kWidth, kTabHeight);
    tabs_->on("change", this, &WarRoom::showTab);
    details_ = addNew<WarRoomXq>();
    place(*details_);
    details_->setValue(WarRoomModel::getXQInfo());
}

// Index 1 is the second entry given to `setTabs`. The chosen view gets newly computed data on each
// change, so its figures do not go stale while hidden.
void WarRoom::showTab()
{
    const bool overview = tabs_->selectedIndex() == 1;
    if (overview && !overview_) {
        overview_ = addNew<WarRoomGk>();
        place(*overview_);
    }
    details_->setVisible(!overview);
    // Still null as long as the second tab has not been opened.
    if (overview_)
        overview_->setVisible(overview);
    if (overview)
        overview_->setValue(WarRoomModel::getGKInfo());
    else
        details_->setValue(WarRoomModel::getXQInfo());
}

} // namespace game
