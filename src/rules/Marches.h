#pragma once

#include "rules/Figures.h"

namespace rules {

/// What the slowest of them adds to the speed; nothing without units.
double paceOf(const Figures& figures, const Troops& troops);
/// Seconds for a way in tiles.
double marchSeconds(const Figures& figures, double pace, double tiles);
/// The same for those whom nothing speeds up.
double plainSeconds(double tiles);

/// What they carry without any bonus.
double plainLoadOf(const Figures& figures, const Troops& troops);
/// What a hero adds to a march's load.
struct HeroLoad {
    double share = 0; ///< to what the troops carry
    double own = 0;
};
/// How much they carry home. `hero` may be null.
double loadOf(const Figures& figures, const Troops& troops, const HeroLoad* hero);

} // namespace rules
