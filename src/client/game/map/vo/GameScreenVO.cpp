/*
 * Finds the neighbours of a block of the world, leaving out places beyond the world's edge.
 */
#include "client/game/map/vo/GameScreenVO.h"

#include <cstdlib>

namespace game {
namespace {

bool isBlock(GridPoint p)
{
    return p.x >= 0 && p.y >= 0 && p.x < WorldStaticData::screenHCount && p.y < WorldStaticData::screenVCount;
}

} // namespace

std::vector<GridPoint> GameScreenVO::allRoundPoints() const
{
    // For block 0,0 the result is 1,0, then 0,1, then 1,1 and last 0,0 itself; a block away from
    // the edges gives nine.
    std::vector<GridPoint> points;
    for (int y = index_.y - 1; y <= index_.y + 1; ++y)
        for (int x = index_.x - 1; x <= index_.x + 1; ++x)
            if (const GridPoint point{x, y}; point != index_ && isBlock(point))
                points.push_back(point);
    points.push_back(index_);
    return points;
}

bool GameScreenVO::isAllRoundContainindexXY(int ix, int iy) const
{
    return isBlock({ix, iy}) && std::abs(ix - index_.x) <= 1 && std::abs(iy - index_.y) <= 1;
}

} // namespace game
