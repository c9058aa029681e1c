#include "client/game/window/screens/BuildingBuildScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(BuildingBuildScreen)

BuildingBuildScreen::BuildingBuildScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Build"));
}

} // namespace game
