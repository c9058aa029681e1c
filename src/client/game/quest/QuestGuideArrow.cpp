/*
 * Hangs the arrow into a parent at a tip, turned downwards for DOWN and upwards for any other
 * number.
 */
#include "client/game/quest/QuestGuideArrow.h"

#include <numbers>

namespace game {

void QuestGuideArrow::pointAt(Container& parent, Point tip, int direction)
{
    parent.add(Ref(this));
    moveTo(tip.x, tip.y);
    setRotation(direction == DOWN ? std::numbers::pi / 2 : -std::numbers::pi / 2);
    refresh();
}

} // namespace game
