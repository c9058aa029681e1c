/*
 * Turns base amounts, level factors and production costs into whole costs. Fractions are carried
 * as Amounts, whose last element is seconds, and cut when a Cost is made. For repairs, repairOf
 * gives the share of one unit, the caller adds these up, and repairCost cuts the sums and shortens
 * the time.
 */
#include "rules/Costs.h"

#include <cmath>

#include "runtime/data/Numbers.h"

namespace rules {

using rt::num::toInt64;
using rt::num::whole;

// A bonus divides the time instead of being taken off it: 100 seconds at 0.25 become 80, and at 1
// they become 50. The bonus must stay above -1.
std::int64_t shorten(double seconds, double bonus) { return toInt64(whole(seconds / (1 + bonus))); }

Cost levelCost(const Amounts& base, const std::vector<Amounts>& factors)
{
    // Cutting after each level would lose more: 10 with three factors of 1.25 is 19.53 and gives
    // 19, but cut step by step it gives 18.
    Amounts product = base;
    for (const Amounts& level : factors)
        for (std::size_t i = 0; i < product.size(); ++i)
            product[i] *= level[i];
    Cost cost;
    for (std::size_t i = 0; i < cost.amounts.size(); ++i)
        cost.amounts[i] = toInt64(product[i]);
    cost.seconds = toInt64(product.back());
    return cost;
}

Amounts repairOf(const Amounts& made, int tier)
{
    Amounts one;
    // The amount is cut before it is halved, and the half is kept: 25.9 gives 12.5, so two units
    // need 25. The loop also fills the seconds, which the next step replaces.
    for (std::size_t i = 0; i < one.size(); ++i)
        one[i] = std::trunc(made[i]) / 2;
    one.back() = repairSeconds(tier, std::trunc(made.back()));
    return one;
}

// Tier 1 is repaired at once; for other tiers 70 seconds of production give 2.
double repairSeconds(int tier, double productionSeconds) { return tier == 1 ? 0 : productionSeconds / 35; }

Cost repairCost(const Amounts& sums, double bonus)
{
    Cost cost;
    for (std::size_t i = 0; i < cost.amounts.size(); ++i)
        cost.amounts[i] = toInt64(whole(sums[i]));
    // The sum is cut before the bonus as well as after: 10.9 seconds at 0.05 give 9, where the
    // uncut sum would give 10. The bonus leaves the resources alone.
    cost.seconds = shorten(whole(sums.back()), bonus);
    return cost;
}

} // namespace rules
