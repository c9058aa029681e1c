// What a level costs, how long it takes, and what it costs to have it at once.
#include "client/Manager/BuildingManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/game/city/CostData.h"
#include "client/game/item/ItemUtils.h"
#include "client/vo/record/Records.h"
#include "rules/Costs.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

/// With the player's bonuses.
int realTime(double seconds) { return num::saturate(rules::shorten(seconds, bonusOf(rules::Bonus::ConstructionSpeed))); }

} // namespace

// Gathers one set of factors for each level from 1 up to the wanted one, so level 3 uses cost_1,
// cost_2 and cost_3, and leaves the reckoning with the base cost to the rules. If one of these
// columns doesn't exist, the result is an empty cost.
CostData BuildingManager::getNeedResByLevel(int id, int toLevel)
{
    const auto row = RBuildings::get(id);
    std::vector<rules::Amounts> factors;
    for (int level = 1; level <= toLevel; ++level) {
        const std::string column = "cost_" + std::to_string(level);
        if (!RBuildings::hasColumn(column))
            return {};
        factors.push_back(CostData::amounts(row.column(column)));
    }
    return CostData::of(rules::levelCost(CostData::amounts(row.costBase()), factors));
}

int BuildingManager::calculateRealTime(std::uint32_t time) const { return realTime(time); }

// Shortens the time by the player's bonus before pricing it. calculateDecomposeTime prices its
// argument as it comes, so that one has to be the real time already.
int BuildingManager::calculateTime(int time) const { return ItemUtils::calculateTime(realTime(time)); }

int BuildingManager::calculateFood(int food) { return ItemUtils::calculateFood(food); }

int BuildingManager::calculateDecomposeTime(int realTime) { return ItemUtils::calculateTime(realTime); }

int BuildingManager::getNeedOilNum(const CostData& costdata) const
{
    // Works on a copy, so the caller's cost keeps its unshortened time. Passing in a cost that is
    // already shortened would apply the bonus twice.
    CostData cost = costdata;
    cost.time = realTime(cost.time);
    return ItemUtils::getInstantCost(cost);
}

int BuildingManager::resToOil(std::uint32_t resNum, std::string_view type)
{
    return ItemUtils::resToOil(static_cast<std::int32_t>(resNum), type);
}

} // namespace game
