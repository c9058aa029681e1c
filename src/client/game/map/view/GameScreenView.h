#pragma once

#include <vector>

#include "client/game/map/vo/WorldTileVO.h"

namespace game {

/// One of the blocks that are loaded: its tiles, and the views that show them.
class GameScreenView {
public:
    GameScreenView(int indexX, int indexY);

    // The block in the world; -1, -1 for none
    int indexX;
    int indexY;

    WorldTileVO& tileVo(int column, int row); ///< by the place in the block

private:
    std::vector<WorldTileVO> tileVoArr_; ///< column by column
};

} // namespace game
