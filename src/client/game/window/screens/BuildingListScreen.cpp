#include "client/game/window/screens/BuildingListScreen.h"

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(BuildingListScreen)

BuildingListScreen::BuildingListScreen() : BaseScreen(AssetsTagInXml::NUL)
{
    setTitle($("Build"));
}

} // namespace game
