#pragma once

#include <string>

#include "client/Using.h"

namespace game {

/// What stands on a tile of the world.
class BaseTileType {
public:
    static constexpr int EMPTY = 0;
    static constexpr int SUPER_MARKET = 1;
    static constexpr int WATER = 2;
    static constexpr int FURNITURE_STORE = 3;
    static constexpr int HARDWARE_STORE = 4;
    static constexpr int REFUGEE_CAMP = 5;
    static constexpr int GAS_STATION = 6;
    static constexpr int GUN_STORE = 7;
    static constexpr int ARMY_BASE = 8;
    static constexpr int PLAYER = 9; ///< a player's base
    static constexpr int TENT = 11;
    static constexpr int NORMAL_BOSS = 12; ///< a zombie horde
    static constexpr int BOSS_SUPLLY_BOX = 13;
    static constexpr int BOSS_SUPER_SUPLLY_BOX = 14;
    static constexpr int ELITE_BOSS = 15;

    /// A short name in the player's language; empty for bases, tents, elite bosses and empty land.
    static std::string getStrByType(int type);
    static bool isResource(int type); ///< can be occupied and gathered
    static bool needHero(int type);   ///< only a hero leads troops there
    static bool whetherNeedStamina(int type) { return type == NORMAL_BOSS || type == ELITE_BOSS; }
    static bool hasEnamy(int type) { return type == GUN_STORE || type == ARMY_BASE; }
    static bool isEmpty(int type) { return type == EMPTY; }
    static bool isNormalBoss(int type) { return type == NORMAL_BOSS; }
    static bool isEliteBoss(int type) { return type == ELITE_BOSS; }
    static bool isHome(int type) { return type == PLAYER || type == TENT; }
    static int getSoundEffectID(int type); ///< of a tap; 0 is silence
};

} // namespace game
