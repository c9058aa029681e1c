/*
 * Frames the alliance's list of wars: the screen sets the title, turns its own scrolling off and
 * gives BaseWarContent its full height.
 */
#include "client/game/alliance/war/WarScreen.h"

#include "client/game/alliance/war/BaseWarContent.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(WarScreen, "allianceWar")

WarScreen::WarScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("联盟战争")); }

void WarScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<BaseWarContent>(h(), screen<WarScreen>());
}

} // namespace game
