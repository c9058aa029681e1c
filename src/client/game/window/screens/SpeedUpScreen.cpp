#include "client/game/window/screens/SpeedUpScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(SpeedUpScreen)

SpeedUpScreen::SpeedUpScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Item"));
}

} // namespace game
