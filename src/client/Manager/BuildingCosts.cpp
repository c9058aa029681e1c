// What a level costs, how long it takes, and what it costs to have it at once.
#include <array>
#include <cmath>
#include <limits>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/game/city/CostData.h"
#include "client/game/item/ItemUtils.h"
#include "client/vo/record/Records.h"
#include "rules/Costs.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

/// Food, water, wood, iron, money and time; what is missing is not a number.
using Amounts = std::array<double, 6>;

Amounts amountsOf(const std::string& list)
{
    Amounts amounts;
    amounts.fill(std::numeric_limits<double>::quiet_NaN());
    const auto fields = text::split(list, ";");
    for (std::size_t i = 0; i < std::min(fields.size(), amounts.size()); ++i)
        amounts[i] = num::parse(fields[i]);
    return amounts;
}

/// With the player's bonuses.
int realTime(double seconds) { return num::saturate(rules::shorten(seconds, bonusOf(rules::Bonus::ConstructionSpeed))); }

} // namespace

CostData BuildingManager::getNeedResByLevel(int id, int toLevel)
{
    const auto row = RBuildings::get(id);
    Amounts amounts = amountsOf(row.costBase());
    // Each level's factors apply to the level before; only the end is cut.
    for (int level = 1; level <= toLevel; ++level) {
        const std::string column = "cost_" + std::to_string(level);
        if (!RBuildings::hasColumn(column))
            return {};
        const Amounts factors = amountsOf(row.column(column).toText());
        for (std::size_t i = 0; i < amounts.size(); ++i)
            amounts[i] *= factors[i];
    }
    const auto whole = [&amounts](int i) { return num::toInt(std::floor(amounts[i])); };
    return {whole(0), whole(1), whole(2), whole(3), whole(4), whole(5)};
}

int BuildingManager::calculateRealTime(std::uint32_t time) const { return realTime(time); }

int BuildingManager::calculateTime(int time) const { return ItemUtils::calculateTime(realTime(time)); }

int BuildingManager::calculateFood(int food) { return ItemUtils::calculateFood(food); }

int BuildingManager::calculateDecomposeTime(int realTime) { return ItemUtils::calculateTime(realTime); }

int BuildingManager::getNeedOilNum(const CostData& costdata) const
{
    CostData cost = costdata;
    cost.time = realTime(cost.time);
    return ItemUtils::getInstantCost(cost);
}

int BuildingManager::resToOil(std::uint32_t resNum, std::string_view type)
{
    return ItemUtils::resToOil(static_cast<std::int32_t>(resNum), type);
}

} // namespace game
