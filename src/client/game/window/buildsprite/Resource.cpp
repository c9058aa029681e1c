/*
 * Shows the income and capacity of the selected building's type, and offers its figures and ways
 * to get more of the resource. `made` places a description, then the list from `rows`, then two
 * buttons at the foot. The type comes from `clickBuildingId`, which the buttons read again when
 * pressed, and `keyOf` turns it into the resource key that the rows, the figures and `getMore`
 * work with. The rows are plain values, drawn by `ResourceContentItem`.
 */
#include "client/game/window/buildsprite/Resource.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/CostData.h"
#include "client/game/moreInfo/ResBuildingMoreInfoPanel.h"
#include "client/game/window/buildsprite/ResourceContentItem.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "rules/Stores.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"

namespace game {

class BuildingInfoScreen;
namespace {

using num::whole;

constexpr int kIncome = 1; // field of a level's effects

const char* aboutOf(int buildingId)
{
    switch (buildingId) {
    case BuildingID::caiYuan: return "菜园为基地提供食物的供给和储存空间。";
    case BuildingID::chuangPu: return "床铺为基地提供金钱的供给和储存空间，并且能够大幅提升战车的生产速度。";
    case BuildingID::yuShuiShouJiQi: return "雨水收集器为基地提供净水的供给和储存空间。";
    case BuildingID::muCaiQieGeQi: return "木材切割器为基地提供木材的供给和储存空间。";
    // Stands for `rongLu`, the last of the five types for which `BuildingContent::factory` makes
    // this panel.
    default: return "熔炉为基地提供铁材的供给和储存空间。";
    }
}

// The field names are those that `ResourceContentItem::made` reads, so change both together.
// `title` is translated here; `red` and `showHelp` start as false, and the upkeep row sets them
// afterwards.
Value row(int type, const char* key, const char* title, double num)
{
    return Value::object(
        {{"type", type}, {"resType", key}, {"title", $(title)}, {"num", num}, {"red", false}, {"showHelp", false}});
}

} // namespace

const char* Resource::keyOf(int buildingId)
{
    switch (buildingId) {
    case BuildingID::caiYuan: return CostData::COSTFOOD;
    case BuildingID::chuangPu: return CostData::COSTMONEY;
    case BuildingID::yuShuiShouJiQi: return CostData::COSTWATER;
    case BuildingID::muCaiQieGeQi: return CostData::COSTWOOD;
    case BuildingID::rongLu: return CostData::COSTIRON;
    default: return nullptr;
    }
}

void Resource::made()
{
    BuildingContent::made();
    const int buildingId = SceneManager::getInstance().buildingManager->clickBuildingId;
    const auto about = BuildingManager::addBuildingDes($(aboutOf(buildingId)), this);
    about->moveTo((640 - about->width()) / 2, 10);

    // The list starts 10 below the description, so a longer text pushes it down: one 50 high puts
    // it at 70.
    addList(about->y() + about->height() + 10, rows(buildingId, keyOf(buildingId)),
            [](const Value& row) { return make<ResourceContentItem>(row); });
    addButton("Information", DisplayUtil::BUTTON_BLUE, 0, 2, {this, &Resource::showInfo});
    addButton("Get More", DisplayUtil::BUTTON_GREEN, 1, 2, {this, &Resource::getMore});
}

Value Resource::rows(int buildingId, const char* key) const
{
    const SceneManager& managers = SceneManager::getInstance();
    const BuildingManager& manager = *managers.buildingManager;
    const PlayerFigures figures;
    // A factor for both incomes: if `vip` gives 0.25, an income of 200 is shown as 250. Capacity
    // and upkeep are not multiplied by it.
    const double bonus = 1 + figures.vip(key);
    const Ref<BuildingData> here = manager.getBuildingData(manager.clickPos);

    Value rows = Value::list();
    // Without a building at the selected position, level 0 is used instead of reading through
    // null.
    rows.push(row(ResourceContentItem::INCOME, key, "Hourly Income",
                  whole(BuildingManager::getEffect(buildingId, here ? here->lv : 0, kIncome) * bonus)));
    if (buildingId == BuildingID::caiYuan) {
        // Only `caiYuan` has this row. The amount is negated for display, so an upkeep of 300
        // appears as -300.
        Value upkeep = row(ResourceContentItem::UPKEEP, key, "Hourly Upkeep",
                           -whole(rules::upkeepOf(figures, managers.bulletManager->getFoodDeplete())));
        upkeep.set("red", true);
        upkeep.set("showHelp", true);
        rows.push(upkeep);
    }
    rows.push(row(ResourceContentItem::CAPACITY, key, "City Capacity", rules::wholeOf(figures, buildingId, 2)));
    // The bonus is applied to the total before `whole`, so the result can differ slightly from a
    // sum of incomes made whole one by one.
    rows.push(row(ResourceContentItem::OVERALL_INCOME, key, "Overall Hourly Income",
                  whole(rules::wholeOf(figures, buildingId, kIncome) * bonus)));
    return rows;
}

void Resource::showInfo()
{
    const int buildingId = SceneManager::getInstance().buildingManager->clickBuildingId;
    // This type shows the general figures of its levels, although it has a resource key.
    if (buildingId == BuildingID::chuangPu)
        return BuildingContent::showInfo();
    const auto panel = make<ResBuildingMoreInfoPanel>();
    panel->updateByObj(keyOf(buildingId));
    PopUpManager::addPopUp(panel);
}

void Resource::getMore()
{
    BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    manager.openByResScreen(keyOf(manager.clickBuildingId), screen<BuildingInfoScreen>());
}

} // namespace game
