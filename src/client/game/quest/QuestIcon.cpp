/*
 * Builds a tick and an arrow side by side; the flag is read once, so a changed state needs a new
 * icon.
 */
#include "client/game/quest/QuestIcon.h"

#include "client/utils/MapUIUtils.h"

namespace game {

void QuestIcon::made()
{
    LayoutGroup::made();
    Layout layout = Layout::horizontal(16, VAlign::Middle);
    layout.padding.right = 20;
    setLayout(layout);
    MapUIUtils::createImage("yes", this)->setVisible(isComplete_);
    MapUIUtils::createImage("more", this);
}

} // namespace game
