#include "client/game/mainUI/ResourceBar.h"

#include <cmath>

#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/CostData.h"
#include "client/game/mainUI/ResourceItem.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kAcross = 90, kDown = 36;

// What else raises the yield of food
constexpr int kEquipment = 9, kResearch = 20, kSkill = 2, kBuff = 1;
constexpr int kUpkeepBuff = 6;

} // namespace

ResourceBar::ResourceBar() = default;
void ResourceBar::made()
{
    Container::made();
    const auto figure = [this](int type, int column, int row) {
        const auto item = addNew<ResourceItem>(type);
        item->moveTo(column * kAcross, row * kDown);
        return item;
    };
    food = figure(0, 0, 0);
    water = figure(1, 1, 0);
    wood = figure(2, 2, 0);
    iron = figure(3, 0, 1);
    money = figure(4, 1, 1);
    refresh();
}

void ResourceBar::refresh()
{
    const RoleManager& role = *SceneManager::getInstance().roleManager;
    food->setNegativeGrowth(checkNegativeGrowth());
    food->setNum(role.food());
    water->setNum(role.water());
    wood->setNum(role.wood());
    iron->setNum(role.iron());
    money->setNum(role.money());
}

bool ResourceBar::checkNegativeGrowth()
{
    const SceneManager& managers = SceneManager::getInstance();
    const double saved = managers.buffManager->getBuffEffectNumById(kUpkeepBuff);
    const double eaten = num::whole(managers.bulletManager->getFoodDeplete() * (1 - saved));

    double base = 0;
    for (const Ref<BuildingData>& field : managers.buildingManager->getBuildingById(BuildingID::caiYuan, true))
        base += num::whole(BuildingManager::getEffect(field->id, field->lv, 1));
    const double bonus = managers.vipManager->getResourceAddition(CostData::COSTFOOD) +
                         managers.heroManager->getEquipRandomAddition(kEquipment, "") +
                         managers.techManager->getAddition(kResearch) + managers.heroManager->getskillEffectNumById(kSkill) +
                         managers.buffManager->getBuffEffectNumById(kBuff);
    return eaten > num::whole(base * (1 + bonus));
}

} // namespace game
