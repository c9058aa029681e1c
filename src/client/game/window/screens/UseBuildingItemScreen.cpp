#include "client/game/window/screens/UseBuildingItemScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(UseBuildingItemScreen)

UseBuildingItemScreen::UseBuildingItemScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Item"));
}

} // namespace game
