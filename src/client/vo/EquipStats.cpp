/*
 * Computes an item's values from its equipment row, scaled by the factor of its quality, and
 * formats them for display.
 */
#include "client/vo/EquipStats.h"

#include <cmath>

#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {

EquipStats::EquipStats(std::int32_t eid, std::int32_t quality)
{
    const REquipment* row = REquipment::get(eid);
    // An unknown id leaves the members at their initial values.
    if (!row)
        return;
    // Quality counts from 1, the list from 0.
    const double factor = row->qualityAddition()[num::sum(quality, -1)].toNumber();
    attack = row->atkPower() * factor;
    defence = row->defensivePower() * factor;
    hp = row->hp() * factor;
    load = row->load() * factor;
    minDamage = row->dmg_min() * factor;
    maxDamage = row->dmg_max() * factor;
    troopLoad = row->baseCarry() * factor;
    // Range, position and hands don't depend on quality.
    range = row->range();
    posType = row->posType();
    bothHands = row->both_hand() != 0;
}

std::string EquipStats::handText() const { return $(bothHands ? "双手" : "单手"); }

double EquipStats::up(double value)
{
    // Without this, 100 * 1.1, stored as slightly more than 110, would round up to 111.
    constexpr double kNoise = 1e-9;
    return std::ceil(value - kNoise);
}

std::string EquipStats::percent(double fraction) { return num::fixed(fraction * 100, 2) + "%"; }

} // namespace game
