#include "client/Manager/ActivityManager.h"

#include "client/game/datas/UIType.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/Localization.h"

namespace game {

void ActivityManager::openActivityWindow() { ClosedScreen::open(UIType::ACTIVITY_SCREEN, $("Events")); }

} // namespace game
