/*
 * Keeps the researches that the server has reported and answers what their next level needs, costs
 * and takes. Records enter through setTechData, which updates a known object or appends a new one
 * and then announces it; the lookups scan that list by id. Costs come from the record tables
 * through getNeedResByLevel, on which the research time, the instant price and the resource check
 * build, each asking for the level after the current one.
 */
#include "client/Manager/TechManager.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/CostData.h"
#include "client/game/city/ICity.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/tech/TechUtils.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "rules/Costs.h"
#include "runtime/data/Numbers.h"

namespace game {

class TechClassifyList;

void TechManager::setTechData(const Value& tech)
{
    // A known research is changed in place, so holders of the same Ref see the new values.
    // initData runs only for a new object, once its fields are filled.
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
    // The lookup is tested on its own because an unreported research has level 0 and would
    // otherwise pass a needLv of 0.
    return getTechById(needId) && getTechLevelById(needId) >= needLv;
}

// From level 1 on a research stays unlocked, whatever its conditions say now.
bool TechManager::isUnlock(std::int32_t id, std::int32_t lv) const { return lv > 0 || meetsConditions(id, lv); }

bool TechManager::meetsConditions(std::int32_t id, std::int32_t lv) const
{
    // The needs are a flat list of pairs: first a building id and level, then research ids with
    // their levels. In {b, 3, r, 2} the building check gets b and 3, and research r must be at
    // level 2 or higher. An empty list is met, and the bound i + 1 skips a last number without a
    // partner.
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
    std::vector<rules::Amounts> factors;
    // Gathers one set of factors per level: toLevel 3 reads cost_1 to cost_3, and anything above
    // 10 stops at cost_10. With toLevel 0 the list stays empty.
    for (int level = 1; level <= std::min(toLevel, 10); ++level)
        factors.push_back(CostData::amounts(row.column("cost_" + std::to_string(level))));
    return CostData::of(rules::levelCost(CostData::amounts(row.cost()), factors));
}

double TechManager::getAddition(std::int32_t id) const
{
    const Ref<TechVO> tech = getTechById(id);
    // The column name is made from the level, so level 0 has to leave before the table is read.
    if (!tech || tech->lv <= 0)
        return 0;
    return Utils::numberAt(RTechReward::get(id).column("effect_" + std::to_string(tech->lv)), 1);
}

double TechManager::getBuildSpeedAddition() const
{
    return rules::sharesOf(PlayerFigures(), rules::Bonus::ConstructionSpeed).research;
}

void TechManager::checkTechIdle()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::keYanShiYanShi, !_sceneManager.queueManager->getFirst(QueueType::TECH));
}

int TechManager::researchTime(const TechVO& tech) const
{
    const int seconds = getNeedResByLevel(tech.id, num::sum(tech.lv, 1)).time;
    return num::saturate(rules::shorten(seconds, bonusOf(rules::Bonus::ResearchSpeed)));
}

int TechManager::instantPrice(const TechVO& tech) const
{
    CostData cost = getNeedResByLevel(tech.id, num::sum(tech.lv, 1));
    // The table's time is replaced by the one shortened by the research bonus, so the price
    // follows the time the player would really wait.
    cost.time = researchTime(tech);
    return ItemUtils::getInstantCost(cost);
}

bool TechManager::hasResources(const TechVO& tech) const
{
    const CostData cost = getNeedResByLevel(tech.id, num::sum(tech.lv, 1));
    const RoleManager& stock = *_sceneManager.roleManager;
    return stock.getResource(CostData::COSTFOOD) >= cost.food && stock.getResource(CostData::COSTIRON) >= cost.iron &&
           stock.getResource(CostData::COSTMONEY) >= cost.money && stock.getResource(CostData::COSTWATER) >= cost.water &&
           stock.getResource(CostData::COSTWOOD) >= cost.wood;
}

void TechManager::openTechTreePanel(int category, const std::string& back)
{
    if (_sceneManager.buildingManager->getBuildingsById(BuildingID::keYanShiYanShi).empty())
        return Alerts::tell($("You need to build a Laboratory in order to research!"));
    _sceneManager.navManager->showKeptScreen(screen<TechClassifyList>(), {{"complete", NavManager::backTo(back)}},
                                             Value::object({{"type", category}}));
}

} // namespace game
