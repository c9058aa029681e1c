/*
 * Answers where the camera stands in the world, which blocks it needs and what lies on a tile. The
 * static position and zoom give the middle tile, that gives the middle block, and the lists of
 * blocks to add, keep or drop are built around it. Tiles belong to the views in
 * `gameScreenViewArr`, so only blocks with a view there can be read or updated. `WorldStaticData`
 * must be initialized before a `WorldVO` is constructed, since its block counts size `blocks_`.
 */
#include "client/game/map/vo/WorldVO.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/game/map/view/GameScreenView.h"

namespace game {
namespace {

using W = WorldStaticData;

/// Columns of one length, each cell of which passes.
template <class Test> bool isGrid(const Value& columns, const Value& like, Test passes)
{
    // The emptiness checks come first because the later ones compare with the first column.
    // Passing a grid as its own `like` demands only that it is rectangular.
    return !columns.empty() && !columns[0].empty() && columns.size() == like.size() &&
           std::all_of(columns.items().begin(), columns.items().end(), [&](const Value& column) {
               return column.size() == like[0].size() && std::all_of(column.items().begin(), column.items().end(), passes);
           });
}

/// The ground of a tile.
const Value& cellAt(std::uint32_t x, std::uint32_t y)
{
    const Value& first = WorldVO::screenDic["screen0"];
    const Value& map = WorldVO::bottomMapData;
    const std::size_t wide = first.size(), high = first[0].size();
    if (!wide || !high || map.empty())
        return first; // no ground was loaded
    // With templates 10 tiles wide and a map of 3 columns, x = 25 falls in column 2, cell 5. x =
    // 47 would be column 4, is held at 2 and reads cell 7, so the last template repeats.
    const Value& column = map[std::min(x / wide, map.size() - 1)];
    const Value& number = column[std::min(y / high, column.size() - 1)];
    return WorldVO::screenDic["screen" + std::to_string(number.toInt())][x % wide][y % high];
}

// Index 0 begins half a cell in: with cells of 300, place 150 gives 0 and 450 gives 1. `floor`
// keeps 149 at -1, where a plain cast would give 0.
int cellOf(double place, int half, int cell) { return static_cast<int>(std::floor((place - half) / cell)); }

} // namespace

bool WorldVO::takeTerrain(const Value& world)
{
    const Value &map = world["map"], &screens = world["screen"];
    const bool whole =
        isGrid(map, map,
               [&](const Value& number) {
                   // Every number in the map must name an existing template, because `cellAt`
                   // looks it up without checking. An empty list of screens fails here too, as no
                   // number is below 0 and the map can't be empty.
                   return number.isNumber() && number.toInt() >= 0 && static_cast<std::size_t>(number.toInt()) < screens.size();
               }) &&
        std::all_of(screens.items().begin(), screens.items().end(), [&](const Value& screen) {
            // All templates must be as large as the first, whose size `cellAt` uses for each of
            // them.
            return isGrid(screen, screens[0], [](const Value& cell) { return cell.isObject(); });
        });
    if (!whole)
        return false;
    // Stored only after all checks, so refused content leaves the earlier ground in place.
    bottomMapData = map;
    for (std::size_t i = 0; i < screens.size(); ++i)
        screenDic.set("screen" + std::to_string(i), screens[i]);
    return true;
}

std::string WorldVO::getTerrainIDByXY(std::uint32_t x, std::uint32_t y) { return cellAt(x, y)["terrainID"].toText(); }
std::string WorldVO::getImageID(std::uint32_t x, std::uint32_t y) { return cellAt(x, y)["imgID"].toText(); }

WorldVO::WorldVO()
{
    for (int bx = 0; bx < W::screenHCount; ++bx) {
        auto& column = blocks_.emplace_back();
        for (int by = 0; by < W::screenVCount; ++by)
            column.emplace_back(bx, by);
    }
}

// The camera.

GridPoint WorldVO::screenCenterIndex() const
{
    // Undoes `trainstionXY`: taking off the view's position and dividing by the zoom turns the
    // stage's middle into world pixels.
    return {cellOf((W::centerX - x) / zoom, W::cellWidthHalf, W::cellWidth),
            cellOf((W::centerY - y) / zoom, W::cellHeightHalf, W::cellHeight)};
}

GridPoint WorldVO::getScreenCenterPoint() const
{
    const GridPoint tile = screenCenterIndex();
    const auto blockOf = [](int place, int size, int count) {
        // The camera may look past the edge of the world. With 3 tiles to a block, tile 7 is in
        // block 2, while tile -1 gives -1 and is held at 0.
        return std::clamp(static_cast<int>(std::floor(1.0 * place / size)), 0, count - 1);
    };
    return {blockOf(tile.x, W::screenPerCellHCount, W::screenHCount), blockOf(tile.y, W::screenPerCellVCount, W::screenVCount)};
}

Point WorldVO::anchorOf(int x, int y)
{
    return {1.0 * x * W::cellWidth + (y % 2 ? W::cellWidthHalf : 0), 1.0 * y * W::cellHeight};
}

Point WorldVO::getTileXYByIndexXY(int x, int y)
{
    // At scale 1, tile (2, 3) has its middle at (900, 344). A diamond is two rows high, so the
    // middle lies one cell height below its top.
    return {1.0 * x * W::cellWidth + (y % 2 ? W::cellWidth : W::cellWidthHalf), 1.0 * y * W::cellHeight + W::cellHeight};
}

Point WorldVO::trainstionXY(int tileX, int tileY) const
{
    if (!W::isInWorld(tileX, tileY))
        throw std::out_of_range("no such tile");
    const Point middle = getTileXYByIndexXY(tileX, tileY);
    // With the stage's middle at 320, zoom 0.5 and a tile's middle at 900, the view must stand at
    // -130.
    return {(W::centerX / zoom - middle.x) * zoom, (W::centerY / zoom - middle.y) * zoom};
}

// Blocks.

GameScreenVO& WorldVO::getGameScreenVoAtIndexXY(int blockX, int blockY)
{
    // A negative index becomes a huge unsigned one, so `at` throws for it as well.
    return blocks_.at(static_cast<std::size_t>(blockX)).at(static_cast<std::size_t>(blockY));
}

void WorldVO::setGameScreenVOIsHaingViewAtXY(int blockX, int blockY, bool isHaving)
{
    getGameScreenVoAtIndexXY(blockX, blockY).isHaingView = isHaving;
}

std::vector<GridPoint> WorldVO::around(bool isHaving)
{
    const GridPoint now = newGSPoint();
    std::vector<GridPoint> points = getGameScreenVoAtIndexXY(now.x, now.y).allRoundPoints();
    std::erase_if(points, [&](GridPoint p) { return getGameScreenVoAtIndexXY(p.x, p.y).isHaingView != isHaving; });
    return points;
}

std::vector<GridPoint> WorldVO::newNeedTransitionGameScreenVOPoints() { return around(false); }
std::vector<GridPoint> WorldVO::notNeedTransitionGameScreenVOPoints() { return around(true); }

std::vector<GridPoint> WorldVO::oldNeedTranstionGameScreenVOPoints()
{
    const GridPoint now = newGSPoint();
    const GameScreenVO& center = getGameScreenVoAtIndexXY(now.x, now.y);
    // Needs an earlier `updateGSPoint`, since the initial -1, -1 is no block and throws. Ask for
    // this list before the next `updateGSPoint`, which overwrites the old point.
    std::vector<GridPoint> points = getGameScreenVoAtIndexXY(oldPoint_.x, oldPoint_.y).allRoundPoints();
    std::erase_if(points, [&](GridPoint p) { return center.isAllRoundContainindexXY(p.x, p.y); });
    return points;
}

// Tiles.

GameScreenView* WorldVO::blockOf(double tileX, double tileY) const
{
    // Checked on the doubles, before the casts: a negative fraction such as -0.5 would otherwise
    // be cut to tile 0.
    if (!W::isInWorld(tileX, tileY))
        return nullptr;
    const int bx = static_cast<int>(tileX) / W::screenPerCellHCount, by = static_cast<int>(tileY) / W::screenPerCellVCount;
    for (GameScreenView* view : gameScreenViewArr)
        if (view->indexX == bx && view->indexY == by)
            return view;
    return nullptr;
}

WorldTileVO* WorldVO::tileAt(double tileX, double tileY) const
{
    GameScreenView* view = blockOf(tileX, tileY);
    if (!view)
        return nullptr;
    // Turns a world tile into one within its block: with 3 tiles to a block, tile 7 is number 1 of
    // block 2.
    return &view->tileVo(static_cast<int>(tileX) - view->indexX * W::screenPerCellHCount,
                         static_cast<int>(tileY) - view->indexY * W::screenPerCellVCount);
}

bool WorldVO::updateTileVo(const Value& tile)
{
    static Value::Place xPlace, yPlace;
    const Value *tileX = tile.find("x", xPlace), *tileY = tile.find("y", yPlace);
    if (!tileX || !tileY || tileX->isNull() || tileY->isNull())
        return false;
    WorldTileVO* loaded = tileAt(tileX->toNumber(), tileY->toNumber());
    if (!loaded)
        return false;
    // Emptied first, so that keys missing from the message don't keep the values of what stood
    // there before.
    loaded->reset();
    loaded->take(tile);
    return true;
}

Value WorldVO::getValueByXYAndKey(std::uint32_t tileX, std::uint32_t tileY, std::string_view key) const
{
    const WorldTileVO* tile = tileAt(tileX, tileY);
    // Null means either that the tile isn't loaded or that the key is unknown.
    return tile ? tile->get(key) : Value();
}

} // namespace game
