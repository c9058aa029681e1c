/*
 * Offers four ways on from the workbench as a list, and shows a running craft's bar above it.
 * `kWays` supplies both the rows and what a tap on each opens, and each of its functions passes
 * BuildingInfoScreen along. Changes of the queues end the bar: once no craft is left, it is
 * removed and the column moves up.
 */
#include "client/game/city/buildingContent/WorkBench.h"

#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/BluePrint.h"
#include "client/game/equip/EquipCDSBar.h"
#include "client/game/equip/MaterialFormulaListScreen.h"
#include "client/game/equip/MaterialStore.h"
#include "client/game/equip/SurvivorListItem.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

constexpr double kWidth = 640;

SceneManager& managers() { return SceneManager::getInstance(); }

struct Way {
    const char* icon;
    const char* text;
    void (*open)();
};

// A row's place in the list is its index here, so openSelected relies on setListData adding the
// ways in this order and without gaps.
const Way kWays[] = {
    {"clothesIcon", "制造装备",
     [] {
         managers().navManager->showKeptScreen(screen<BluePrint>(), {{"complete", screen<BuildingInfoScreen>()}});
     }},
    {"materialSynthesisIcon", "材料合成", [] { MaterialFormulaListScreen::open(screen<BuildingInfoScreen>()); }},
    {"equipmentStoreIcon", "装备仓库", [] { managers().equipManager->openEquipmentStore(screen<BuildingInfoScreen>()); }},
    {"materialStoreIcon", "材料仓库",
     [] {
         managers().navManager->showScreen(screen<MaterialStore>(), {{"complete", screen<BuildingInfoScreen>()}});
     }},
};

} // namespace

void WorkBench::made()
{
    BuildingContent::made();
    column_ = addColumn();
    BuildingManager::addBuildingDes($("工作台可以为你的幸存者制造各种强大的装备"), column_);
    setListData();
    addInformation(column_);

    if (managers().queueManager->getFirst(QueueType::CRAFT))
        bar_ = addNew<EquipCDSBar>(screen<BuildingInfoScreen>());
    // The column starts below the bar, or at the top without one. placeColumn takes the same
    // offset off its height, so that it still ends at the foot of the content.
    placeColumn(bar_ ? EquipCDSBar::HEIGHT : 0);
    managers().queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &WorkBench::onQueueChange);
    if (!FirstGuideManager::isFirst(GuideStep::EQUIP))
        return;
    FirstGuideManager::tag = GuideStep::EQUIP;
    FirstGuideManager::getInstance().show(GuideStep::S25, 1);
}

void WorkBench::setListData()
{
    list_ = column_->addNew<List>();
    // Scrolling is left to the column around the list; two nested scrollers would compete for the
    // same drag.
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_->setLayoutWidth(kWidth);
    list_->setRowContent([](const Value& row) { return make<SurvivorListItem>(row); });
    Value rows = Value::list();
    for (const Way& way : kWays)
        rows.push(Value::object({{"icon", way.icon}, {"desc", $(way.text)}}));
    list_->setDataProvider(std::move(rows));
    list_->on("change", this, &WorkBench::openSelected);
}

void WorkBench::openSelected()
{
    const int place = list_->selectedIndex();
    if (place < 0)
        return;
    // Lets the same row be chosen again later. `place` is read first, and the check above ends any
    // call that this reset raises.
    list_->setSelectedIndex(-1);
    kWays[place].open();
}

void WorkBench::placeColumn(double y)
{
    column_->setY(y);
    column_->resize(kWidth, BuildingInfoScreen::contentHeight - y);
}

/// A craft that begins while the panel is open covers the crafting screen, and has its bar there.
void WorkBench::onQueueChange()
{
    if (!bar_ || managers().queueManager->getFirst(QueueType::CRAFT))
        return;
    // `bar_` is null before the bar leaves the tree, so a later queue change finds no bar and
    // returns.
    std::exchange(bar_, nullptr)->removeFromParent(true);
    placeColumn(0);
}

} // namespace game
