#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/game/map/vo/GameScreenVO.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "runtime/display/Geometry.h"

namespace game {

class GameScreenView;

/// The world as far as the client knows it: its ground, and the tiles of the blocks around the camera.
class WorldVO {
public:
    static inline Value bottomMapData;               ///< template number by block: [x][y]
    static inline Value screenDic = Value::object(); ///< cells of each template, "screen0", "screen1", ...

    /// Where the world view stands on the stage.
    static inline double x = 0;
    static inline double y = 0;
    static inline double zoom = 1;

    /// Takes the content of the terrain file. False where a template or a cell is missing.
    static bool takeTerrain(const Value& world);
    // Beyond the end of the map its last templates go on.
    static std::string getTerrainIDByXY(std::uint32_t x, std::uint32_t y);
    static std::string getImageID(std::uint32_t x, std::uint32_t y);

    WorldVO();

    std::vector<GameScreenView*> gameScreenViewArr; ///< they hold the tiles

    GridPoint screenCenterIndex() const;    ///< the tile in the middle of the stage
    GridPoint getScreenCenterPoint() const; ///< the block in the middle of the stage
    GridPoint newGSPoint() const { return getScreenCenterPoint(); }
    GridPoint oldGSPoint() const { return oldPoint_; } ///< as of the last `updateGSPoint`, at first -1, -1
    void updateGSPoint() { oldPoint_ = newGSPoint(); }

    // Blocks. One outside the world throws.
    GameScreenVO& getGameScreenVoAtIndexXY(int blockX, int blockY);
    void setGameScreenVOIsHaingViewAtXY(int blockX, int blockY, bool isHaving);

    // What a move of the camera means for them:
    std::vector<GridPoint> newNeedTransitionGameScreenVOPoints(); ///< around the camera without a view
    std::vector<GridPoint> notNeedTransitionGameScreenVOPoints(); ///< around the camera with one
    std::vector<GridPoint> oldNeedTranstionGameScreenVOPoints();  ///< no longer around the camera

    /// Where the world view must stand for a tile to be in the middle of the stage.
    Point trainstionXY(int x, int y) const;
    /// The top left corner of the tile's picture, in the world's pixels.
    static Point anchorOf(int x, int y);
    /// The tile's middle, in the world's pixels.
    static Point getTileXYByIndexXY(int x, int y);

    /// Takes a tile of the server's; false where its block isn't loaded or it has no place in the world.
    bool updateTileVo(const Value& tile);
    /// The view of a tile's block; null where it isn't loaded or the world has no such tile.
    GameScreenView* blockOf(double x, double y) const;
    /// A field of a loaded tile, else null.
    Value getValueByXYAndKey(std::uint32_t x, std::uint32_t y, std::string_view key) const;

private:
    std::vector<GridPoint> around(bool isHaving);
    /// Null where the block isn't loaded.
    WorldTileVO* tileAt(double x, double y) const;

    std::vector<std::vector<GameScreenVO>> blocks_; ///< [x][y]
    GridPoint oldPoint_{-1, -1};
};

} // namespace game
