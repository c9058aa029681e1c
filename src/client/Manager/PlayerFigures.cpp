/*
 * Supplies the shared bonus rules with the player's figures, fetching each from its manager at the
 * moment it is asked for. Nothing is cached, so a result reflects the managers' state at that
 * call. The hero is held as a plain pointer and must outlive this object.
 */
#include "client/Manager/PlayerFigures.h"

#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/vo/record/Records.h"

namespace game {

namespace {

const SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

double PlayerFigures::research(int id) const { return managers().techManager->getAddition(id); }
double PlayerFigures::skill(int id) const { return managers().heroManager->getskillEffectNumById(id); }

std::vector<double> PlayerFigures::building(int type, int field) const
{
    // One entry for each building of the type, at its own level: two of them at levels 3 and 5
    // give two effects. Without such a building the list is empty.
    std::vector<double> effects;
    for (const Ref<BuildingData>& building : managers().buildingManager->getBuildingsById(type))
        effects.push_back(BuildingManager::getEffect(type, building->lv, field));
    return effects;
}

double PlayerFigures::equipment(int property) const { return managers().heroManager->getEquipRandomAddition(property, {}); }
// No hero means nothing worn, hence 0.
double PlayerFigures::worn(int property) const { return hero_ ? hero_->getEquipRandom(property) : 0; }
double PlayerFigures::buff(int id) const { return managers().buffManager->getBuffEffectNumById(id); }
double PlayerFigures::vip(const char* column) const { return managers().vipManager->getResourceAddition(column); }
bool PlayerFigures::isBodyLabOn() const { return managers().bodyLabManager->isActivie; }

rules::Unit PlayerFigures::unit(int id) const
{
    const RBulletData& row = RBulletData::get(id);
    // Filled by position, so the order speed, load, upkeep must match the fields of `rules::Unit`.
    return {static_cast<double>(row.speed()), static_cast<double>(row.load()), static_cast<double>(row.upkeep())};
}

} // namespace game
