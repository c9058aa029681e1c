/*
 * Converts costs from the rules' amounts and from data cells. of() picks each resource by name,
 * while amounts() goes by position, so a cell must follow the order of the rules' resources.
 */
#include "client/game/city/CostData.h"

#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {

CostData CostData::of(const rules::Cost& cost)
{
    // An amount of 3000000000 becomes 2147483647 instead of wrapping.
    const auto amount = [&cost](rules::Resource resource) { return num::saturate(static_cast<double>(cost.amounts[resource])); };
    return {.food = amount(rules::Food),
            .water = amount(rules::Water),
            .wood = amount(rules::Wood),
            .iron = amount(rules::Iron),
            .money = amount(rules::Money),
            .time = num::saturate(static_cast<double>(cost.seconds))};
}

rules::Amounts CostData::amounts(const Value& cell)
{
    rules::Amounts amounts;
    for (int i = 0; i < static_cast<int>(amounts.size()); ++i)
        amounts[i] = Utils::numberAt(cell, i);
    return amounts;
}

} // namespace game
