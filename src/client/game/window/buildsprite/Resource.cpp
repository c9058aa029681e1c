#include "client/game/window/buildsprite/Resource.h"

#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/CostData.h"
#include "client/game/moreInfo/ResBuildingMoreInfoPanel.h"
#include "client/game/window/buildsprite/ResourceContentItem.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"

namespace game {

class BuildingInfoScreen;
namespace {

using num::whole;

constexpr int kIncome = 1, kCapacity = 2; // fields of a level's effects
constexpr int kUpkeepBuff = 6;

const char* aboutOf(int buildingId)
{
    switch (buildingId) {
    case BuildingID::caiYuan: return "菜园为基地提供食物的供给和储存空间。";
    case BuildingID::chuangPu: return "床铺为基地提供金钱的供给和储存空间，并且能够大幅提升战车的生产速度。";
    case BuildingID::yuShuiShouJiQi: return "雨水收集器为基地提供净水的供给和储存空间。";
    case BuildingID::muCaiQieGeQi: return "木材切割器为基地提供木材的供给和储存空间。";
    default: return "熔炉为基地提供铁材的供给和储存空间。";
    }
}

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

    addList(about->y() + about->height() + 10, rows(buildingId, keyOf(buildingId)),
            [](const Value& row) { return make<ResourceContentItem>(row); });
    addButton("Information", DisplayUtil::BUTTON_BLUE, 0, 2, {this, &Resource::showInfo});
    addButton("Get More", DisplayUtil::BUTTON_GREEN, 1, 2, {this, &Resource::getMore});
}

Value Resource::rows(int buildingId, const char* key) const
{
    const SceneManager& managers = SceneManager::getInstance();
    const BuildingManager& manager = *managers.buildingManager;
    const double bonus = 1 + managers.vipManager->getResourceAddition(key);
    double income = 0, capacity = 0;
    for (const Ref<BuildingData>& building : manager.getBuildingById(buildingId)) {
        income += whole(BuildingManager::getEffect(buildingId, building->lv, kIncome));
        capacity += whole(BuildingManager::getEffect(buildingId, building->lv, kCapacity));
    }
    const Ref<BuildingData> here = manager.getBuildingData(manager.clickPos);

    Value rows = Value::list();
    rows.push(row(ResourceContentItem::INCOME, key, "Hourly Income",
                  whole(BuildingManager::getEffect(buildingId, here ? here->lv : 0, kIncome) * bonus)));
    if (buildingId == BuildingID::caiYuan) {
        const double saved = managers.buffManager->getBuffEffectNumById(kUpkeepBuff);
        Value upkeep = row(ResourceContentItem::UPKEEP, key, "Hourly Upkeep",
                           -whole(managers.bulletManager->getFoodDeplete() * (1 - saved)));
        upkeep.set("red", true);
        upkeep.set("showHelp", true);
        rows.push(upkeep);
    }
    rows.push(row(ResourceContentItem::CAPACITY, key, "City Capacity", capacity));
    rows.push(row(ResourceContentItem::OVERALL_INCOME, key, "Overall Hourly Income", whole(income * bonus)));
    return rows;
}

void Resource::showInfo()
{
    const int buildingId = SceneManager::getInstance().buildingManager->clickBuildingId;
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
