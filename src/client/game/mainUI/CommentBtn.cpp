/*
 * Draws a button from one picture, with its pivot moved inwards, and opens a new CommentPop each
 * time it is triggered.
 */
#include "client/game/mainUI/CommentBtn.h"

#include "client/game/comment/CommentPop.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void CommentBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("commentBtn"));
    setPivot(38, 38);
}

void CommentBtn::trigger() { PopUpManager::addPopUp(make<CommentPop>()); }

} // namespace game
