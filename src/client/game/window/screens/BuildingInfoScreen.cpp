#include "client/game/window/screens/BuildingInfoScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(BuildingInfoScreen)

BuildingInfoScreen::BuildingInfoScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Building"));
}

} // namespace game
