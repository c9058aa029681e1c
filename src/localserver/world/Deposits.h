#pragma once

#include "localserver/world/Land.h"

namespace server {

/// What a resource point holds and gives.
struct Deposit {
    int perLevel = 0;     ///< units that a point holds for each level
    double perSecond = 0; ///< units that a march gathers
    int weight = 1;       ///< what a unit takes of the load
    int guards = 0;       ///< strength of the dead who live there, at level 1
};

/// Food, water, wood, iron, money and fuel are counted as they are; the rest in finds.
inline Deposit depositOf(int kind)
{
    switch (kind) {
    case SuperMarket:
    case WaterTower:
    case FurnitureStore:
    case HardwareStore: return {6000, 2, 1};
    case RefugeeCamp: return {3000, 1, 2};
    case GasStation: return {30, 0.005, 100}; // what is sold for money comes slowly
    case GunStore: return {12, 0.02, 100, 150};
    case ArmyBase: return {20, 0.02, 100, 400};
    case SupplyBox: return {8, 0.05, 50};
    case SuperSupplyBox: return {15, 0.05, 50};
    default: return {};
    }
}

} // namespace server
