/*
 * Puts two tabs below the figures of a type, one to make more of it and one to give some up. Both
 * contents are built at once from the same item and share one place; showTab() shows one and hides
 * the other as the tab changes. Shortly after, the newcomers' guide may be led on to the produce
 * button.
 */
#include "client/game/city/buildingContent/cartrap/CarTrapPop.h"

#include "client/App.h"
#include "client/game/city/buildingContent/cartrap/DisbandContents.h"
#include "client/game/city/buildingContent/cartrap/ProduceContent.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/TabBar.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Stage.h"

namespace game {
namespace {

constexpr double kTabHeight = 60;

} // namespace

void CarTrapPop::initUI()
{
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs(item_->mainType == ArmyItem::UNIT ? std::vector<Tab>{{$("train"), {}}, {$("dismiss"), {}}}
                                                     : std::vector<Tab>{{$("produce"), {}}, {$("destory"), {}}});
    tabs_->resize(WIDTH, kTabHeight);
    tabs_->setY(contentY());
    tabs_->on("change", this, &CarTrapPop::showTab);
    produce_ = addNew<ProduceContent>(item_, this);
    disband_ = addNew<DisbandContents>(item_, this);
    for (Container* tab : {static_cast<Container*>(produce_.get()), static_cast<Container*>(disband_.get())})
        tab->setY(tabs_->y() + kTabHeight + 10);
    // Sets the first state by hand; without it both contents would lie on top of each other at the
    // same y.
    showTab();
    Loop::get().after(1, this, [this] { leadGuideOn(); }); // by then it stands in its place
}

void CarTrapPop::showTab()
{
    const bool first = tabs_->selectedIndex() == 0;
    produce_->setVisible(first);
    disband_->setVisible(!first);
}

void CarTrapPop::leadGuideOn()
{
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    // A locked type has no produce button, so the guide then stays at its step.
    if (produce_->_produceBtn && FirstGuideManager::isFirst(GuideStep::BULLET) && guide.isAt(GuideStep::FIRST_UNIT))
        guide.goNext(produce_->_produceBtn);
}

} // namespace game
