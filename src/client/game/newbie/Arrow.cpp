/*
 * Keeps the tip of the picture on the sprite's own origin, so that placing or turning the sprite
 * never shifts the tip, while a tween moves the picture beneath it.
 */
#include "client/game/newbie/Arrow.h"

#include "client/utils/MapUIUtils.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr Point kTip{121, 44}; ///< on the picture
constexpr double kBack = 30, kSeconds = 0.5;

} // namespace

void Arrow::made()
{
    Container::made();
    setTouchable(false);
    picture_ = addNew<Container>();
    MapUIUtils::createImage("arrow", picture_, atlas_)->moveTo(-kTip.x, -kTip.y);
    refresh();
}

void Arrow::refresh()
{
    // Without this, a second call would leave two tweens setting the same x.
    Tween::stopAll(picture_);
    Tween::to(picture_, kSeconds).value(0, -kBack, [picture = picture_.get()](double x) { picture->setX(x); }).repeat(true);
}

} // namespace game
