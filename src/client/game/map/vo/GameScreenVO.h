#pragma once

#include <vector>

#include "client/game/map/vo/WorldStaticData.h"

namespace game {

/// A block of the world: as many tiles as cover the screen.
class GameScreenVO {
public:
    GameScreenVO(int indexX, int indexY) : index_{indexX, indexY} {}

    bool isHaingView = false; ///< a block view shows it

    /// The blocks around it that lie in the world, row by row, and last itself.
    std::vector<GridPoint> allRoundPoints() const;
    bool isAllRoundContainindexXY(int ix, int iy) const;

private:
    GridPoint index_;
};

} // namespace game
