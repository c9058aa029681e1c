/*
 * Keeps the drawn path of each march by its uid and tells which footprints are near enough to the
 * screen to be drawn. Both tests build on the box of `screenAt`. `addPoint` also serves updates,
 * so a march whose ends leave the map loses its path.
 */
#include "client/game/map/vo/TroopPathScreenVO.h"

#include <algorithm>

#include "client/game/map/vo/WorldStaticData.h"

namespace game {

Rect TroopPathScreenVO::screenAt(double zoom)
{
    using W = WorldStaticData;
    // At zoom 0.5 a stage 640 wide shows 1280 pixels, which may exceed a block, hence the larger
    // of the two.
    return {-SCREEN_OFFSET_X, -SCREEN_OFFSET_Y, std::max(W::screenWidth, W::stageWidth / zoom) + 2.0 * SCREEN_OFFSET_X,
            std::max(W::screenHeight, W::stageHeight / zoom) + 2.0 * SCREEN_OFFSET_Y};
}

bool TroopPathScreenVO::isContained(Point corner, double zoom)
{
    const Rect screen = screenAt(zoom);
    // Strict comparisons: a footprint that merely touches the edge is outside.
    return corner.x < screen.x + screen.width && corner.x + StartFinishPoint::pathCellWidthScaled > screen.x &&
           corner.y < screen.y + screen.height && corner.y + StartFinishPoint::pathCellHeightScaled > screen.y;
}

Rect TroopPathScreenVO::visibleArea(Point map, double zoom)
{
    const double width = StartFinishPoint::pathCellWidthScaled, height = StartFinishPoint::pathCellHeightScaled;
    const Rect screen = screenAt(zoom);
    // Grown by one footprint to the left and top, so that testing a bare corner against this box
    // equals the overlap test above.
    return {screen.x - width - map.x / zoom, screen.y - height - map.y / zoom, screen.width + width, screen.height + height};
}

void TroopPathScreenVO::addPoint(const Value& march)
{
    const std::string uid = march["uid"].toText();
    if (StartFinishPoint::isOnMap(march))
        paths_.insert_or_assign(uid, StartFinishPoint(march));
    else
        removePoint(uid);
}

} // namespace game
