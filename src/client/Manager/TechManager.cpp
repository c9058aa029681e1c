#include "client/Manager/TechManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/ICity.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

constexpr std::int32_t kBuildSpeedResearch = 19;

void TechManager::setTechData(const Value& tech)
{
    Ref<TechVO> data = getTechById(tech["id"].toInt());
    if (data) {
        Utils::reflectionClass(tech, *data);
    } else {
        data = make<TechVO>();
        Utils::reflectionClass(tech, *data);
        data->initData();
        techsData.push_back(data);
    }
    dispatchWith(TECH_DATA_UPDATE, data);
}

Ref<TechVO> TechManager::getTechById(std::int32_t id) const
{
    for (const Ref<TechVO>& tech : techsData)
        if (tech->id == id)
            return tech;
    return {};
}

int TechManager::getTechLevelById(std::int32_t id) const
{
    const Ref<TechVO> tech = getTechById(id);
    return tech ? tech->lv : 0;
}

bool TechManager::isTechLvOK(std::int32_t needId, std::int32_t needLv) const
{
    return getTechById(needId) && getTechLevelById(needId) >= needLv;
}

double TechManager::getAddition(std::int32_t id) const
{
    const Ref<TechVO> tech = getTechById(id);
    if (!tech || tech->lv <= 0)
        return 0;
    return Utils::numberAt(RTechReward::get(id).column("effect_" + std::to_string(tech->lv)), 1);
}

double TechManager::getBuildSpeedAddition() const { return getAddition(kBuildSpeedResearch); }

void TechManager::checkTechIdle()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::keYanShiYanShi, !_sceneManager.queueManager->getFirst(QueueType::TECH));
}

} // namespace game
