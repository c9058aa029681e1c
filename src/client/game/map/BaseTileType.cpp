/*
 * Answers questions about a tile's kind from its number: its short name, whether it can be
 * gathered, whether it needs a hero and how a tap sounds. The hero and sound lookups read a table
 * row, so isWild is checked first.
 */
#include "client/game/map/BaseTileType.h"

#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr int kHomeSound = 16;

/// The table of what grows wild has a row for each kind but homes and empty land.
bool isWild(int type)
{
    // This takes in 1 to 8 and 12 to 15, and leaves out 0 and 9 to 11.
    return (type >= BaseTileType::SUPER_MARKET && type <= BaseTileType::ARMY_BASE) ||
           (type >= BaseTileType::NORMAL_BOSS && type <= BaseTileType::ELITE_BOSS);
}

} // namespace

std::string BaseTileType::getStrByType(int type)
{
    switch (type) {
    case SUPER_MARKET: return $("shop");
    case WATER: return $("wine");
    case FURNITURE_STORE: return $("furniture");
    case HARDWARE_STORE: return $("hardware");
    case REFUGEE_CAMP: return $("refugee");
    case GAS_STATION: return $("oil");
    case GUN_STORE: return $("gun");
    case ARMY_BASE: return $("Army");
    case NORMAL_BOSS: return $("Boss");
    case BOSS_SUPLLY_BOX: return $("Suplly box");
    case BOSS_SUPER_SUPLLY_BOX: return $("Super suplly box");
    default: return {};
    }
}

// Of the wild kinds only the two bosses drop out, so the supply boxes, 13 and 14, count as
// resources.
bool BaseTileType::isResource(int type) { return isWild(type) && !whetherNeedStamina(type); }
bool BaseTileType::needHero(int type) { return isWild(type) && RWildResource::get(type)->needHero() != 0; }

int BaseTileType::getSoundEffectID(int type)
{
    if (isHome(type))
        return kHomeSound;
    return isWild(type) ? RWildResource::get(type)->soundeffect() : 0;
}

} // namespace game
