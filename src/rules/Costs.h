#pragma once

#include <vector>

#include "rules/Cost.h"

namespace rules {

/// A time after its bonuses, in whole seconds.
std::int64_t shorten(double seconds, double bonus);

/// What a level of a building or research costs, before bonuses: the factors of all levels up to it are multiplied,
/// and only the end is cut.
Cost levelCost(const Amounts& base, const std::vector<Amounts>& factors);

/// What it takes to repair a unit, from what it took to make it.
Amounts repairOf(const Amounts& made, int tier);
double repairSeconds(int tier, double productionSeconds);
/// The cost of all together; `bonus` is that of their speed.
Cost repairCost(const Amounts& sums, double bonus);

} // namespace rules
