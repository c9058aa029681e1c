#include "client/game/window/screens/BuyResourceScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(BuyResourceScreen)

BuyResourceScreen::BuyResourceScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Item"));
}

} // namespace game
