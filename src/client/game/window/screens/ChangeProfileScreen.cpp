#include "client/game/window/screens/ChangeProfileScreen.h"

#include "client/core/ScreenClass.h"

namespace game {

SCREEN(ChangeProfileScreen)

} // namespace game
