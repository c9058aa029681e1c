#include "client/Manager/TechManager.h"

#include <algorithm>
#include <array>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/CostData.h"
#include "client/game/city/ICity.h"
#include "client/game/tech/TechType.h"
#include "client/game/tech/TechUtils.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {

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

bool TechManager::isUnlock(std::int32_t id, std::int32_t lv) const
{
    if (lv > 0)
        return true;
    const auto needs = TechUtils::getCondition(id, lv);
    if (needs.size() >= 2 && !_sceneManager.buildingManager->isBuildingLvOK(needs[0], needs[1]))
        return false;
    for (std::size_t i = 2; i + 1 < needs.size(); i += 2)
        if (!isTechLvOK(needs[i], needs[i + 1]))
            return false;
    return true;
}

CostData TechManager::getNeedResByLevel(std::int32_t id, std::int32_t toLevel)
{
    const RTechUpdate& row = RTechUpdate::get(id);
    const std::array<std::int32_t CostData::*, 6> parts{&CostData::food, &CostData::water, &CostData::wood,
                                                        &CostData::iron, &CostData::money, &CostData::time};
    CostData cost;
    for (int part = 0; part < static_cast<int>(parts.size()); ++part) {
        double amount = Utils::numberAt(row.cost(), part);
        for (int level = 1; level <= std::min(toLevel, 10); ++level)
            amount *= Utils::numberAt(row.column("cost_" + std::to_string(level)), part);
        cost.*parts[part] = num::toInt(amount);
    }
    return cost;
}

double TechManager::getAddition(std::int32_t id) const
{
    const Ref<TechVO> tech = getTechById(id);
    if (!tech || tech->lv <= 0)
        return 0;
    return Utils::numberAt(RTechReward::get(id).column("effect_" + std::to_string(tech->lv)), 1);
}

double TechManager::getBuildSpeedAddition() const { return getAddition(TechType::ID_19); }

void TechManager::checkTechIdle()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::keYanShiYanShi, !_sceneManager.queueManager->getFirst(QueueType::TECH));
}

void TechManager::openTechTreePanel(int, const std::string& back)
{
    ClosedScreen::open("techClassifyListPanel", {}, NavManager::backTo(back));
}

} // namespace game
