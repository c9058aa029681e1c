#include "client/Manager/BulletManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/ICity.h"
#include "client/vo/record/Records.h"

namespace game {

void BulletManager::reset()
{
    bullets.clear();
    buttleDataDic.clear();
    for (int i = 0, kinds = RBulletData::recordsLength(); i < kinds; ++i)
        buttleDataDic[RBulletData::getAt(i).id()] = 0;
}

void BulletManager::setBullets(const Value& list)
{
    bullets.clear();
    Value announced = Value::list();
    for (const Value& unit : list.items()) {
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

int BulletManager::getFoodDeplete() const
{
    int food = 0;
    for (const Ref<BulletVO>& bullet : bullets)
        food += RBulletData::get(bullet->id).upkeep() * bullet->num;
    for (const Ref<QueueData>& march : _sceneManager.queueManager->getQueues(QueueType::ARMY))
        for (const Value& unit : march->army()->path["ammo"].items())
            food += RBulletData::get(unit["id"].toInt()).upkeep() * unit["count"].toInt();
    return food;
}

void BulletManager::checkAmmoIdle()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::gongchengtai, !_sceneManager.queueManager->getFirst(QueueType::BULLET));
}

} // namespace game
