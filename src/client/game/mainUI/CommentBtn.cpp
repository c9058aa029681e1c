#include "client/game/mainUI/CommentBtn.h"

#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void CommentBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("commentBtn"));
    setPivot(38, 38);
}

void CommentBtn::trigger() { ClosedScreen::tell(); }

} // namespace game
