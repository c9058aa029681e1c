#include "client/game/map/vo/TroopPathScreenVO.h"

#include "client/game/map/vo/WorldStaticData.h"

namespace game {

void TroopPathScreenVO::initStaticData()
{
    screen_ = {-SCREEN_OFFSET_X, -SCREEN_OFFSET_Y, WorldStaticData::screenWidth + 2.0 * SCREEN_OFFSET_X,
               WorldStaticData::screenHeight + 2.0 * SCREEN_OFFSET_Y};
}

bool TroopPathScreenVO::isContained(Point corner)
{
    return corner.x < screen_.x + screen_.width && corner.x + StartFinishPoint::pathCellWidthScaled > screen_.x &&
           corner.y < screen_.y + screen_.height && corner.y + StartFinishPoint::pathCellHeightScaled > screen_.y;
}

Rect TroopPathScreenVO::visibleArea(Point map, double zoom)
{
    const double width = StartFinishPoint::pathCellWidthScaled, height = StartFinishPoint::pathCellHeightScaled;
    return {screen_.x - width - map.x / zoom, screen_.y - height - map.y / zoom, screen_.width + width, screen_.height + height};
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
