#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class Player;

/// What an item does, as the column `effectType` of its row says.
enum ItemEffect {
    VipTime = 1,
    HeroExperience = 2,
    VipPoints = 3,
    DailyQuests = 6,
    AllianceQuests = 7,
    Teleport = 9,
    Rename = 10,
    RenameBase = 12,
    Portrait = 13,
    Revival = 19,
    StoreRoom = 18,
    FirstResource = 22,
    LastResource = 26,
    DrawPoints = 27,
    SpeedUp = 28,
    MarchSpeedUp = 29,
    VipQuests = 49,
    RallySlot = 51,
    ResetSkills = 53,
    MaterialBox = 54,
    Stamina = 55,
    Ammunition = 56,
    TroopSpeedUp = 58,
    ResearchSpeedUp = 59,
    HealSpeedUp = 60,
    BuildSpeedUp = 61,
    CraftSpeedUp = 62,
    Fuel = 100, // these are known to servers only
    Shield = 101,
    Boost = 102, // the size of the effect is the buff
};

/// `parameter` names what an item is used for: a job, a march, a hero, a tile.
namespace itemEffects {

/// So many of them have an effect; with the others nothing happens.
int useful(Player& player, const Value& row, int count, const std::string& parameter);
/// The reason when none has.
const char* whyUseless(const Value& row);
/// Does what the item is for. Refuses before anything is changed.
void apply(Player& player, const Value& row, int count, const std::string& parameter);

} // namespace itemEffects
} // namespace server
