#pragma once

#include "rules/Figures.h"

namespace rules {

// How much buildings, heroes and VIP allow, and from which level on.

/// Least level of the meeting hall of whoever leads an alliance.
inline constexpr int kLeadersHall = 5;

/// How many marches may be out at once; caravans don't count.
int marchLimit(const Figures& figures);
/// The most units of one march; `leadership` is that of the hero's level.
double troopLimit(const Figures& figures, int leadership);
/// For how many units the buildings of a type have room: those of an order in the vehicle plant or the wall, those to be
/// repaired, those of a rally, or the helpers that the radio station leads.
double roomOf(const Figures& figures, int building);

/// What the network centre allows.
struct CaravanTerms {
    double load = 0; ///< holds for what arrives
    double tax = 0;  ///< a share of what leaves
};
CaravanTerms caravanTerms(const Figures& figures);
/// The most that may leave at once.
double caravanLimit(const CaravanTerms& terms);

/// For everybody; VIP has more.
inline constexpr int kFreeSeconds = 300;
/// Building and clearing jobs with no more seconds left are finished free of charge.
int freeSeconds(const Figures& figures);

} // namespace rules
