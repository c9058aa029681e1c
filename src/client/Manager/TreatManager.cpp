/*
 * Holds the wounded units by id with the number of each that is chosen for healing, and keeps the
 * cost and the remaining resources in step with that choice. A server list replaces the wounded,
 * clears the choice and refills tempRes from the player's stock. Choosing, for one unit or for as
 * many as fit, writes addedProp, lowers tempRes, recomputes cost_ and dispatches an update.
 * tempRes is only a running forecast: the stock itself is read here but not changed.
 */
#include "client/Manager/TreatManager.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <tuple>
#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/Log.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/ICity.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "rules/Costs.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {

void TreatManager::reset()
{
    woundedSoliders_.clear();
    cost_ = {};
}

void TreatManager::initWoundedSoliders(const Value& list)
{
    if (!list.isList())
        return;
    // Units that are on the new list too keep their object, so Refs held elsewhere show the new
    // count. Those that the list leaves out drop from the map.
    const auto before = std::exchange(woundedSoliders_, {});
    for (const Value& record : list.items()) {
        const std::int32_t id = record["id"].toInt();
        const auto known = before.find(id);
        const Ref<BulletVO> unit = known != before.end() ? known->second : make<BulletVO>();
        unit->id = id;
        unit->num = record["count"].toInt();
        woundedSoliders_[id] = unit;
    }
    // Reused objects still carry their former addedProp, which would otherwise survive as a
    // choice. Clearing gives nothing back to tempRes, so that is refilled separately.
    clearSelectedCount();
    resetTempRes();
    dispatchWith(UPDATE_WOUNDED_SOLIDERS, all());
}

void TreatManager::checkDoTreat()
{
    if (ICity* city = _sceneManager.buildingManager->city)
        city->setIdle(BuildingID::weiShengZhan,
                      getWoundedSoliderCount() > 0 && !_sceneManager.queueManager->getFirst(QueueType::TREAT));
}

Value TreatManager::all() const
{
    Value units = Value::object();
    for (const auto& [id, unit] : woundedSoliders_)
        units.set(std::to_string(id), unit);
    return units;
}

std::vector<Ref<BulletVO>> TreatManager::getWoundedSoliders() const
{
    std::vector<std::tuple<int, int, Ref<BulletVO>>> ranked;
    for (const auto& [id, unit] : woundedSoliders_) {
        const RBulletData& row = unit->rBullet();
        ranked.emplace_back(row.tier(), row.type(), unit);
    }
    // Compares tier and type as a pair, descending: (3, 1) comes before (2, 9), and that before
    // (2, 4). The stable sort leaves equal pairs in id order, as the map delivered them.
    std::stable_sort(ranked.begin(), ranked.end(), [](const auto& a, const auto& b) {
        return std::pair(std::get<0>(a), std::get<1>(a)) > std::pair(std::get<0>(b), std::get<1>(b));
    });
    std::vector<Ref<BulletVO>> units;
    for (const auto& [tier, type, unit] : ranked)
        units.push_back(unit);
    return units;
}

int TreatManager::getWoundedSoliderCount() const
{
    // Added up as a double, so that large counts cannot overflow an int before the result is
    // saturated.
    double sum = 0;
    for (const auto& [id, unit] : woundedSoliders_)
        sum += unit->num;
    return num::saturate(sum);
}

// What healing costs.

TreatManager::Amounts TreatManager::getSoliderCondition(int id)
{
    const RBulletcondition& row = RBulletcondition::get(id);
    if (!row)
        Log::add("[TreatModel] id为" + std::to_string(id) + "的兵种条件配置为null");
    return rules::repairOf(CostData::amounts(row.cost1()), RBulletData::get(id).tier());
}

double TreatManager::getBaseTreatTime(int tier, double produceSeconds) { return rules::repairSeconds(tier, produceSeconds); }

int TreatManager::getTreatTime(int seconds) const
{
    return num::saturate(rules::shorten(seconds, bonusOf(rules::Bonus::RepairSpeed)));
}

int TreatManager::getBuildingTreatMax() const { return num::saturate(rules::roomOf(PlayerFigures(), rules::Hospital)); }

void TreatManager::setCostData()
{
    // Adds up the unit costs times the chosen numbers and applies the bonus once, to the total.
    // Three units at 20 and two at 50 of a resource make 160 before the bonus.
    Amounts sums{};
    for (const auto& [id, unit] : woundedSoliders_) {
        const int count = queueCountOf(*unit);
        if (count <= 0)
            continue;
        const Amounts one = getSoliderCondition(id);
        for (std::size_t i = 0; i < sums.size(); ++i)
            sums[i] += one[i] * count;
    }
    cost_ = CostData::of(rules::repairCost(sums, bonusOf(rules::Bonus::RepairSpeed)));
}

// The choice.

void TreatManager::setQueueCount(int id, int count)
{
    const auto found = woundedSoliders_.find(id);
    if (found == woundedSoliders_.end())
        return Log::add("[TreatModel] id为" + std::to_string(id) + "的兵种在内存中不存在");
    const Ref<BulletVO> unit = found->second;
    // Has to be stored before setCostData, which reads the chosen numbers back from the units.
    unit->addedProp = count;
    setCostData();
    // Charges the whole count and not the change: going from 3 to 5 without first returning the 3
    // would take the resources of 8 units.
    updateTempRes(id, count, false);
    dispatchWith(UPDATE_QUEUE_NUM_BY_ONE, unit);
}

// Leaves tempRes alone; a caller that wants the resources back as well has to call resetTempRes.
void TreatManager::clearSelectedCount()
{
    for (const auto& [id, unit] : woundedSoliders_)
        unit->addedProp = 0;
    setCostData();
}

int TreatManager::getQueueCount() const
{
    double sum = 0;
    for (const auto& [id, unit] : woundedSoliders_)
        sum += std::max(queueCountOf(*unit), 0);
    return num::saturate(sum);
}

int TreatManager::getCanTreatMaxCount(int id) const
{
    const auto found = woundedSoliders_.find(id);
    if (found == woundedSoliders_.end())
        return 0;
    const BulletVO& unit = *found->second;
    // The unit's own chosen number is added back, as it may use that room again: with room for 100
    // and 80 chosen, 30 of them of this unit, 50 fit. getMaxCountByRes reads tempRes as it stands,
    // so the unit's former cost counts as available only if it has been returned.
    return std::min({unit.num, getMaxCountByRes(id), getBuildingTreatMax() - getQueueCount() + queueCountOf(unit)});
}

void TreatManager::allGotoQueue()
{
    // Starts from the full stock and an empty choice, so that earlier picks hold back neither
    // resources nor room.
    resetTempRes();
    clearSelectedCount();
    int room = getBuildingTreatMax();
    // Higher tiers claim room and resources first. With room for 50 and two kinds of 30 and 40
    // wounded, the first gets 30 and the second 20, if the resources suffice.
    for (const Ref<BulletVO>& unit : getWoundedSoliders()) {
        if (room <= 0)
            break;
        const int count = std::max(0, std::min({unit->num, getMaxCountByRes(unit->id), room}));
        unit->addedProp = count;
        // Charged within the loop because the next unit's getMaxCountByRes must see only what is
        // left.
        updateTempRes(unit->id, count, false);
        room -= count;
    }
    setCostData();
    dispatchWith(UPDATE_QUEUE_NUM_BY_ALL, all());
}

Value TreatManager::getSendToServerData() const
{
    Value units = Value::list();
    for (const auto& [id, unit] : woundedSoliders_)
        if (const int count = queueCountOf(*unit); count > 0)
            units.push(Value::object({{"id", id}, {"count", count}}));
    return units;
}

void TreatManager::resetTempRes()
{
    const RoleManager& stock = *_sceneManager.roleManager;
    // The order has to match that of Amounts, since updateTempRes and getMaxCountByRes pair the
    // two by index.
    tempRes = {double(stock.food()), double(stock.water()), double(stock.wood()), double(stock.iron()), double(stock.money())};
}

void TreatManager::updateTempRes(int id, int count, bool isPlus)
{
    const Amounts one = getSoliderCondition(id);
    for (std::size_t i = 0; i < tempRes.size(); ++i)
        tempRes[i] += one[i] * (isPlus ? count : -count);
}

int TreatManager::getMaxCountByRes(int id) const
{
    const Amounts one = getSoliderCondition(id);
    // The scarcest resource decides: 100 and 45 in stock at 10 and 20 per unit allow 10 and 2, so
    // 2. Amounts of 0 are skipped, which avoids dividing by zero; a unit that costs nothing keeps
    // this starting value.
    double most = std::numeric_limits<std::int32_t>::max();
    for (std::size_t i = 0; i < tempRes.size(); ++i)
        if (one[i] != 0)
            most = std::min(most, std::floor(tempRes[i] / one[i]));
    return num::saturate(most);
}

std::string TreatManager::getArmyStr(std::string_view types)
{
    std::string names;
    // "1,2" looks up the texts bullet_1 and bullet_2 and joins them with a comma.
    for (const std::string& type : text::split(types, ","))
        names += (names.empty() ? "" : ",") + $("bullet_" + type);
    return names;
}

} // namespace game
