/*
 * Derives the map's measures from the stage size and stores them in statics that the other map
 * classes read. Each step uses earlier results: scale, then cells, then blocks, then the number of
 * blocks in the world.
 */
#include "client/game/map/vo/WorldStaticData.h"

#include "client/App.h"
#include "client/game/map/vo/MapTexture.h"
#include "client/game/map/vo/StartFinishPoint.h"

namespace game {
namespace {

// Division rounded up, for positive numbers: 640 over 300 gives 3.
int parts(int whole, int part) { return (whole + part - 1) / part; }

} // namespace

void WorldStaticData::initWithStageWidhtHeight(int stageWide, int stageHigh)
{
    stageWidth = stageWide;
    stageHeight = stageHigh;
    centerX = stageWidth >> 1;
    centerY = stageHeight >> 1;
    scale = App::getMinScale();
    cellWidth = static_cast<int>(NO_SCALE_CELL_WIDHT * scale);
    cellHeight = static_cast<int>(NO_SCALE_CELL_HEIGHT * scale);
    cellWidthHalf = cellWidth >> 1;
    cellHeightHalf = cellHeight >> 1;

    screenPerCellHCount = parts(stageWidth, cellWidth);
    screenPerCellVCount = parts(stageHeight, cellHeight);
    // The extra half cell holds the odd rows, which are shifted right.
    width = MAP_H_COUNT * cellWidth + cellWidthHalf;
    height = MAP_V_COUNT * cellHeight + cellHeightHalf;
    screenWidth = cellWidth * screenPerCellHCount;
    screenHeight = cellHeight * screenPerCellVCount;
    // Rounded up, so the last block may reach past the world: 512 tiles in blocks of 3 make 171
    // blocks, room for 513.
    screenHCount = parts(MAP_H_COUNT, screenPerCellHCount);
    screenVCount = parts(MAP_V_COUNT, screenPerCellVCount);

    StartFinishPoint::initStaticData();
    MapTexture::init();
}

} // namespace game
