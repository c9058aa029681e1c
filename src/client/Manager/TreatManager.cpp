#include "client/Manager/TreatManager.h"

#include <algorithm>
#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/ICity.h"

namespace game {

void TreatManager::reset()
{
    woundedSoliders.clear();
    cost = {};
}

void TreatManager::initWoundedSoliders(const Value& list)
{
    if (!list.isList())
        return;
    const auto before = std::move(woundedSoliders);
    woundedSoliders.clear();
    for (const Value& unit : list.items()) {
        const std::int32_t id = unit["id"].toInt();
        const auto known = before.find(id);
        const Ref<BulletVO> wounded = known != before.end() ? known->second : make<BulletVO>();
        wounded->id = id;
        wounded->num = unit["count"].toInt();
        woundedSoliders[id] = wounded;
    }
    dispatchWith(UPDATE_WOUNDED_SOLIDERS);
}

void TreatManager::checkDoTreat()
{
    ICity* city = _sceneManager.buildingManager->city;
    if (!city)
        return;
    const bool wounded =
        std::any_of(woundedSoliders.begin(), woundedSoliders.end(), [](const auto& unit) { return unit.second->num > 0; });
    city->setIdle(BuildingID::weiShengZhan, wounded && !_sceneManager.queueManager->getFirst(QueueType::TREAT));
}

} // namespace game
