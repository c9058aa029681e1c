/*
 * Builds the picture of a single footprint: its texture tells whose march it is, and its place and
 * angle come from the path.
 */
#include "client/game/map/view/TroopPathCellView.h"

#include <cmath>

#include "client/game/map/vo/StartFinishPoint.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "client/gameData/RoleData.h"
#include "client/textures/LoadTexture.h"

namespace game {
namespace {

const char* pictureOf(const StartFinishPoint& path)
{
    if (path.roleName() == RoleData::roleName)
        return "foot_me";
    // Two players without an alliance both have an empty id, so an empty one must not count as a
    // match.
    return !path.legion().empty() && path.legion() == RoleData::allianceId ? "foot_friend" : "foot_other";
}

} // namespace

Ref<DisplayObject> TroopPathCellView::create(const StartFinishPoint& path, int index)
{
    const auto image = make<Image>(LoadTexture::getTexture(pictureOf(path), LoadTexture::MAP));
    const Rect size = image->localBounds();
    const Point place = path.footprint(index);
    // With the pivot in the middle, the picture turns about its centre and moveTo places that
    // centre on the way.
    image->setPivot(std::trunc(size.width / 2), std::trunc(size.height / 2));
    image->setScale(WorldStaticData::scale);
    image->setRotation(path.angle());
    image->moveTo(place.x, place.y);
    return image;
}

} // namespace game
