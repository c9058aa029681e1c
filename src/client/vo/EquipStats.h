#pragma once

#include <cstdint>
#include <string>

namespace game {

/// What a blueprint gives in a quality, before it is rounded; nothing where the table has no such row.
struct EquipStats {
    EquipStats(std::int32_t eid, std::int32_t quality);

    double attack = 0, defence = 0, hp = 0, load = 0;
    double minDamage = 0, maxDamage = 0;
    double troopLoad = 0; ///< a fraction
    std::int32_t range = 0;
    std::int32_t posType = 0;
    bool bothHands = false;

    double dps() const { return up((minDamage + maxDamage) / 2); }
    std::string troopLoadText() const { return percent(troopLoad); }
    /// In how many hands a weapon is held.
    std::string handText() const;

    /// Rounded up; what only binary rounding keeps from being whole counts as whole.
    static double up(double value);
    static std::string percent(double fraction); ///< with two decimals
};

} // namespace game
