/*
 * Keeps the player's troop units at home and works out what troops can carry, eat and how fast
 * they go. Server lists replace the units at home and are announced by an event. Totals for the
 * player start from allTroops, which adds the armies outside to those at home. The formulas
 * themselves are in rules, fed with PlayerFigures, and whole-number results are clamped by
 * num::saturate.
 */
#include "client/Manager/BulletManager.h"

#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/ICity.h"
#include "client/game/map/UI/March.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"
#include "client/vo/record/Records.h"
#include "rules/Marches.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace game {

// Every kind in the records gets an entry of 0, so a lookup by a known id finds one even for
// troops the player lacks.
void BulletManager::reset()
{
    bullets.clear();
    buttleDataDic.clear();
    for (int i = 0, kinds = RBulletData::recordsLength(); i < kinds; ++i)
        buttleDataDic[RBulletData::getAt(i).id()] = 0;
}

// An empty list is an answer too: it clears the units and is announced. Only a value that is no
// list leaves everything as it was.
void BulletManager::setBullets(const Value& list)
{
    if (!list.isList())
        return;
    bullets.clear();
    Value announced = Value::list();
    for (const Value& unit : list.items()) {
        // Kinds with no units are left out, which keeps the rule that bullets holds only what the
        // player has.
        if (unit["count"].toInt() <= 0)
            continue;
        const auto bullet = make<BulletVO>();
        bullet->id = unit["id"].toInt();
        bullet->num = unit["count"].toInt();
        bullets.push_back(bullet);
        announced.push(bullet);
    }
    dispatchWith(BULLETS_UPDATE_EVENT, announced);
}

// Sums by kind over three sources: 100 of a kind at home and 50 in an army queue give 150 under
// that id.
Troops BulletManager::allTroops() const
{
    Troops troops;
    const auto add = [&troops](int id, int count) { troops[id] = num::sum(troops[id], count); };
    const auto addMarch = [&add](const Ref<QueueData>& march) {
        for (const Value& unit : march->army()->path["ammo"].items())
            add(unit["id"].toInt(), unit["count"].toInt());
    };
    for (const Ref<BulletVO>& bullet : bullets)
        add(bullet->id, bullet->num);
    for (const Ref<QueueData>& march : _sceneManager.queueManager->getQueues(QueueType::ARMY))
        addMarch(march);
    // Only armies with no time left are taken here. One still on its way may also have an army
    // queue, and would then be counted twice.
    for (const auto& [uid, march] : March::armyDic)
        if (march->army()->path["remain_time"].toNumber() <= 0)
            addMarch(march);
    return troops;
}

int BulletManager::getAllBulletNum() const
{
    // Summed as a double, because several large counts could overflow an int before the clamp.
    double sum = 0;
    for (const auto& [id, count] : allTroops())
        sum += count;
    return num::saturate(sum);
}

int BulletManager::getAllLoad() const { return num::saturate(rules::plainLoadOf(PlayerFigures(), allTroops())); }
int BulletManager::getFoodDeplete() const { return num::saturate(rules::foodFor(PlayerFigures(), allTroops())); }

double BulletManager::getSpeedShare(const Troops& troops) { return rules::paceOf(PlayerFigures(), troops); }

int BulletManager::getMarchTime(double speedShare, const HeroVO* hero, int x, int y) const
{
    // Distance is the straight line, not steps along the grid: offsets of 3 and 4 tiles give 5.
    const double tiles = std::hypot(x - static_cast<int>(RoleData::x), y - static_cast<int>(RoleData::y));
    return num::saturate(rules::marchSeconds(PlayerFigures(hero), speedShare, tiles));
}

double BulletManager::getMarchLoad(const Troops& troops, const HeroVO* hero) const
{
    // The rules take a pointer and get null without a hero, not a load of zeros. The local
    // variable has to live until loadOf returns.
    const rules::HeroLoad led = hero ? rules::HeroLoad{hero->getTroopLoad(), hero->getHeroLoad()} : rules::HeroLoad{};
    return rules::loadOf(PlayerFigures(hero), troops, hero ? &led : nullptr);
}

// Any kind other than 1 is taken for a trap.
std::string BulletManager::getBulletTrapIcon(int kind, int icon)
{
    return (kind == 1 ? "assets/images/bulletIcon/" : "assets/images/trapIcon/") + Utils::addZero(icon) + ".jpg";
}

// Works both ways: a queue that exists takes the idle mark away again. Before the city scene is
// there, nothing happens.
void BulletManager::checkAmmoIdle()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::gongchengtai, !_sceneManager.queueManager->getFirst(QueueType::BULLET));
}

} // namespace game
