/*
 * Derives hourly income, capacity and food use from the figures; producerOf picks the building
 * whose value 1 is income and value 2 capacity.
 */
#include "rules/Stores.h"

#include "rules/Bonuses.h"

namespace rules {

int producerOf(Resource resource)
{
    // Indexed by the resource's number, so the order here must match that of the enum.
    constexpr int kProducers[] = {VegetableField, RainCollector, WoodSaw, Smelter, Bed};
    return kProducers[resource];
}

double incomeOf(const Figures& figures, Resource resource)
{
    return wholeOf(figures, producerOf(resource), 1) * (1 + bonusOf(figures, incomeBonus(resource)));
}

double capacityOf(const Figures& figures, Resource resource) { return wholeOf(figures, producerOf(resource), 2); }

double foodFor(const Figures& figures, const Troops& troops)
{
    double sum = 0;
    for (const auto& [id, count] : troops)
        sum += count * figures.unit(id).upkeep;
    return sum;
}

double upkeepOf(const Figures& figures, double eaten) { return eaten * (1 - bonusOf(figures, Bonus::Upkeep)); }

} // namespace rules
