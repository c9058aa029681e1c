#pragma once

#include "rules/Cost.h"
#include "rules/Figures.h"

namespace rules {

// What a base makes in an hour, holds and eats.

/// The building that makes a resource and stores it.
int producerOf(Resource resource);
/// With all bonuses, before upkeep.
double incomeOf(const Figures& figures, Resource resource);
double capacityOf(const Figures& figures, Resource resource);
double foodFor(const Figures& figures, const Troops& troops);
/// What is left of it with the bonuses.
double upkeepOf(const Figures& figures, double eaten);

} // namespace rules
