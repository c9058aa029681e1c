#pragma once

#include "client/Using.h"

namespace game {

/// A place in a grid of tiles or of blocks.
struct GridPoint {
    int x = 0;
    int y = 0;
    bool operator==(const GridPoint&) const = default;
};

/// The world's measures. Its own pixels are those of the screen at zoom 1.
///
/// Tiles are diamonds; each row overlaps the next by half a diamond, and odd rows of the world stand half a
/// tile further right. A block is as many tiles as cover the screen.
class WorldStaticData {
public:
    static constexpr int NO_SCALE_CELL_WIDHT = 300; ///< of a diamond
    static constexpr int NO_SCALE_CELL_HEIGHT = 86; ///< from row to row: half a diamond
    static constexpr int MAP_H_COUNT = 512;
    static constexpr int MAP_V_COUNT = 512;
    // The blocks that are loaded: three by three around the one in the middle of the screen.
    static constexpr int SCREEN_COUNT = 9;
    static constexpr int INIT_SCREEN_H_COUNT = 3;
    static constexpr int INIT_SCREEN_V_COUNT = 3;
    static constexpr int INIT_CENTER_SCREEN_INDEX_X = 1;
    static constexpr int INIT_CENTER_SCREEN_INDEX_Y = 1;

    static inline int stageWidth = 640;
    static inline int stageHeight = 960;
    static inline double centerX = 0; ///< of the stage, whole
    static inline double centerY = 0;
    static inline double scale = 1; ///< of all pictures

    // All in the world's pixels.
    static inline int cellWidth = 0;
    static inline int cellHeight = 0;
    static inline int cellWidthHalf = 0;
    static inline int cellHeightHalf = 0;
    static inline double width = 0; ///< of the world
    static inline double height = 0;
    static inline double screenWidth = 0; ///< of a block
    static inline double screenHeight = 0;

    static inline int screenPerCellHCount = 0; ///< tiles across a block
    static inline int screenPerCellVCount = 0;
    static inline int screenHCount = 0; ///< blocks across the world
    static inline int screenVCount = 0;

    /// Works everything out from the screen, and cuts the ground's pictures. Before anything else of the map.
    static void initWithStageWidhtHeight(int width, int height);

    static bool isInWorld(double x, double y) { return x >= 0 && y >= 0 && x < MAP_H_COUNT && y < MAP_V_COUNT; }
};

} // namespace game
