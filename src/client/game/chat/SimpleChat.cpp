#include "client/game/chat/SimpleChat.h"

#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/display/Image.h"

namespace game {

void SimpleChat::made()
{
    Button::made();
    setSkin(make<Quad>(640, HEIGHT + 10, 0x1B1512)); // reaches a little under the bar below
    add(DisplayUtil::createLabel($("No Chats Yet..."), {.x = 50, .y = 24}));
}

void SimpleChat::trigger() { ClosedScreen::open("chatPanel", $("Chat")); }

} // namespace game
