#include "localserver/world/Land.h"

#include <algorithm>
#include <cstdlib>

namespace server::land {

namespace {

constexpr int kBorder = 5; // nothing is made at the very edge

struct Share {
    int kind;
    int perThousand;
    int topLevel; ///< in the middle of the world
};
constexpr Share kShares[] = {
    {SuperMarket, 22, 6}, {WaterTower, 20, 6},    {FurnitureStore, 20, 6}, {HardwareStore, 18, 6}, {RefugeeCamp, 10, 6},
    {GasStation, 3, 6},   {GunStore, 4, 6},       {ArmyBase, 2, 6},        {PlayerBase, 14, 21},   {Horde, 36, 20},
    {SupplyBox, 5, 4},    {SuperSupplyBox, 1, 4}, {EliteBoss, 3, 10},
};

/// 0 at the edge, 1 in the middle.
double nearness(const Place& place)
{
    constexpr int middle = Place::kSize / 2;
    return 1 - static_cast<double>(std::max(std::abs(place.x - middle), std::abs(place.y - middle))) / middle;
}

} // namespace

unsigned chance(const Place& place, unsigned salt)
{
    unsigned n = static_cast<unsigned>(place.id()) * 0x9E3779B1u + salt * 0x85EBCA77u;
    n = (n ^ (n >> 15)) * 0x2C1B3C6Du;
    n = (n ^ (n >> 12)) * 0x297A2D39u;
    return n ^ (n >> 15);
}

namespace {

constexpr int kQuarter = 100, kStep = 5, kRow = 20; ///< where newcomers live: a row of bases every five tiles

Thing drawn(const Place& place)
{
    if (std::min(place.x, place.y) < kBorder || std::max(place.x, place.y) >= Place::kSize - kBorder)
        return {};
    int draw = static_cast<int>(chance(place, 1) % 1000);
    for (const Share& share : kShares) {
        draw -= share.perThousand;
        if (draw >= 0)
            continue;
        const int top = 1 + static_cast<int>(nearness(place) * (share.topLevel - 1) + 0.5);
        return {share.kind, 1 + static_cast<int>(chance(place, 2) % static_cast<unsigned>(top))};
    }
    return {};
}

/// Hordes of level 1 to 5 stand on the empty tiles that are nearest to a newcomer's base, the weakest next door. Rows lie half
/// a tile high and every other one half a tile to the side, so that the nearest have the same x.
int weakHorde(const Place& place)
{
    constexpr int kEnd = kQuarter + kRow * kStep;
    if (std::min(place.x, place.y) < kQuarter || std::max(place.x, place.y) >= kEnd)
        return 0;
    constexpr Place around[] = {{0, 1}, {0, 2}, {0, 3}, {1, 0}, {1, 2}, {1, 1}, {2, 0}, {2, 1},
                                {2, 2}, {3, 0}, {3, 1}, {1, 3}, {2, 3}, {3, 2}, {3, 3}};
    constexpr int kLevels = 5;
    const Place base{place.x - place.x % kStep, place.y - place.y % kStep};
    int level = 0;
    for (const Place& step : around) {
        const Place spot{base.x + step.x, base.y + step.y};
        if (drawn(spot).kind != EmptyLand)
            continue;
        ++level;
        if (spot == place)
            return level;
        if (level == kLevels)
            break;
    }
    return 0;
}

} // namespace

Place newcomersBase(int number)
{
    const int place = number % (kRow * kRow);
    return {kQuarter + place % kRow * kStep, kQuarter + place / kRow * kStep};
}

Thing at(const Place& place)
{
    const Thing made = drawn(place);
    const int level = made.kind == EmptyLand ? weakHorde(place) : 0;
    return level > 0 ? Thing{Horde, level} : made;
}

} // namespace server::land
