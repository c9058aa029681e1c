#include "client/game/quest/QuestGuideArrow.h"

#include <numbers>

#include "client/utils/MapUIUtils.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr Point kTip{121, 44}; ///< on the picture, which points to the right
constexpr double kBack = 30, kSeconds = 0.5;

} // namespace

void QuestGuideArrow::made()
{
    Container::made();
    setTouchable(false);
    picture_ = addNew<Container>();
    MapUIUtils::createImage("arrow", picture_)->moveTo(-kTip.x, -kTip.y);
}

void QuestGuideArrow::pointAt(Container& parent, Point tip, int direction)
{
    parent.add(Ref(this));
    moveTo(tip.x, tip.y);
    setRotation(direction == DOWN ? std::numbers::pi / 2 : -std::numbers::pi / 2);
    refresh();
}

void QuestGuideArrow::refresh()
{
    Tween::stopAll(picture_);
    Tween::to(picture_, kSeconds).value(0, -kBack, [picture = picture_.get()](double x) { picture->setX(x); }).repeat(true);
}

} // namespace game
