/*
 * Computes how long marches take and what they carry, from unit figures and bonuses; paceOf
 * supplies the pace that marchSeconds adds to the march bonus.
 */
#include "rules/Marches.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "rules/Bonuses.h"
#include "runtime/data/Numbers.h"

namespace rules {

using rt::num::whole;

namespace {

constexpr double kTileSeconds = 15, kPaceShare = 0.05;

/// A begun second counts, unless only binary rounding has begun it.
double wholeUp(double n)
{
    const double cut = whole(n);
    return n - cut <= 1e-12 * n ? cut : cut + 1;
}

} // namespace

double paceOf(const Figures& figures, const Troops& troops)
{
    // Infinity marks that no unit counted; entries with a count of 0 are skipped, so they can't
    // slow the march.
    double slowest = std::numeric_limits<double>::infinity();
    for (const auto& [id, count] : troops)
        if (count > 0)
            slowest = std::min(slowest, figures.unit(id).speed * kPaceShare);
    return std::isinf(slowest) ? 0 : slowest;
}

double marchSeconds(const Figures& figures, double pace, double tiles)
{
    return wholeUp(kTileSeconds * tiles / (1 + pace + bonusOf(figures, Bonus::MarchSpeed)));
}

double plainSeconds(double tiles) { return wholeUp(kTileSeconds * tiles); }

double plainLoadOf(const Figures& figures, const Troops& troops)
{
    double sum = 0;
    for (const auto& [id, count] : troops)
        sum += count * figures.unit(id).load;
    return sum;
}

double loadOf(const Figures& figures, const Troops& troops, const HeroLoad* hero)
{
    const double sum = plainLoadOf(figures, troops);
    const double share = 1 + bonusOf(figures, Bonus::TroopLoad);
    // The hero's share adds to the bonus instead of multiplying it, and the hero's own load comes
    // last, unscaled: 1000 with 0.2, 0.1 and 50 gives 1350.
    return hero ? whole(whole(sum * (share + hero->share)) + hero->own) : whole(sum * share);
}

} // namespace rules
