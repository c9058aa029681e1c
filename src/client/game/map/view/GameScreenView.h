#pragma once

#include <vector>

#include "client/Using.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "runtime/core/Object.h"
#include "runtime/display/Geometry.h"

namespace rt {
class Container;
}

namespace game {

class TileViewContainer;

/// One of the blocks that are loaded: its tiles, and the views that show them. All are used again
/// for the blocks that come next.
class GameScreenView {
public:
    /// The layers take the tiles, and their names and marks.
    GameScreenView(int indexX, int indexY, Container* tileLayer, Container* uiLayer);
    ~GameScreenView();

    // The block in the world; -1, -1 for none
    int indexX;
    int indexY;
    bool refreshed = false; ///< has its place in the block change that runs

    WorldTileVO& tileVo(int column, int row); ///< by the place in the block
    TileViewContainer* tileView(int column, int row) const;

    /// Empties the tiles and makes them those of the present block.
    void changeTileVoScreenIndexXY();
    /// Shows the tiles as they are now, on top of others if they weren't in sight.
    void updateTileViews();
    void removeAllTileViewFromStage();
    void reset();
    /// The tile at a point of the tile layer, or null.
    TileViewContainer* touchTileViewContainerAt(Point point);

private:
    std::size_t placeOf(int column, int row) const;

    Container* tileLayer_;
    Container* uiLayer_;
    // Column by column
    std::vector<WorldTileVO> tileVoArr_;
    std::vector<Ref<TileViewContainer>> tileArr_;
};

} // namespace game
