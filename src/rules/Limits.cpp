/*
 * Turns building, hero and VIP figures into limits for marches, troops, caravans and free
 * finishing; caravanTerms feeds caravanLimit.
 */
#include "rules/Limits.h"

#include <algorithm>

#include "rules/Bonuses.h"
#include "runtime/data/Numbers.h"

namespace rules {

using rt::num::whole;

int marchLimit(const Figures& figures) { return rt::num::saturate(wholeOf(figures, MeetingHall, 1)); }

double troopLimit(const Figures& figures, int leadership)
{
    return whole((wholeOf(figures, MeetingHall, 2) + leadership) * (1 + bonusOf(figures, Bonus::TroopSize)));
}

double roomOf(const Figures& figures, int building) { return wholeOf(figures, building, 1); }

CaravanTerms caravanTerms(const Figures& figures)
{
    const auto loads = figures.building(NetworkCentre, 1), taxes = figures.building(NetworkCentre, 2);
    return loads.empty() ? CaravanTerms{} : CaravanTerms{loads[0], std::clamp(taxes[0], 0.0, 1.0)};
}

// The tax is taken from what leaves, so the load is divided by the share that remains: 1000 at a
// tax of 0.2 lets 1250 leave. A tax of 1 would divide by zero and gives 0.
double caravanLimit(const CaravanTerms& terms) { return terms.tax < 1 ? whole(terms.load / (1 - terms.tax)) : 0; }

int freeSeconds(const Figures& figures)
{
    const double promised = figures.vip("build_time");
    return promised > 0 ? rt::num::saturate(promised) : kFreeSeconds;
}

} // namespace rules
