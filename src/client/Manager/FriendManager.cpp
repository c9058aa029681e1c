#include "client/Manager/FriendManager.h"

#include "client/game/datas/UIType.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/Localization.h"

namespace game {

void FriendManager::openFriendWindow() { ClosedScreen::open(UIType::FREND_SCREEN, $("Friend")); }

} // namespace game
