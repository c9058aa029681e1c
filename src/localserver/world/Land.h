#pragma once

#include "localserver/world/Place.h"

namespace server {

/// What can stand on a tile, as messages number it.
enum TileKind {
    EmptyLand = 0,
    SuperMarket = 1,
    WaterTower = 2,
    FurnitureStore = 3,
    HardwareStore = 4,
    RefugeeCamp = 5,
    GasStation = 6,
    GunStore = 7,
    ArmyBase = 8,
    PlayerBase = 9,
    Tent = 11,
    Horde = 12,
    SupplyBox = 13,
    SuperSupplyBox = 14,
    EliteBoss = 15,
};

struct Thing {
    int kind = EmptyLand;
    int level = 0;

    bool canBeGathered() const
    {
        return (kind >= SuperMarket && kind <= ArmyBase) || kind == SupplyBox || kind == SuperSupplyBox;
    }
};

/// The world as it was made, the same in every run. Whatever players change is kept elsewhere.
namespace land {

/// The nearer to the middle, the higher the levels can be.
Thing at(const Place& place);
/// Where a newcomer settles, unless somebody else was there first. Weak hordes wait around each such place.
Place newcomersBase(int number);
/// A number that belongs to the tile, another for each `salt`.
unsigned chance(const Place& place, unsigned salt);

} // namespace land
} // namespace server
