/*
 * Fills the whole screen with AlliancePages and gives it a maker of rows that formats the "power"
 * of each alliance and, as it never calls offerToJoin, adds no join button.
 */
#include "client/game/alliance/join/AllianceListScreen.h"

#include "client/game/alliance/join/AlliancePages.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Utils.h"

namespace game {

SCREEN(AllianceListScreen, "allianceList")

AllianceListScreen::AllianceListScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void AllianceListScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<AlliancePages>(
        h(), [](const Value& alliance) { return make<AllianceRow>(alliance, Utils::numFormat(alliance["power"].toNumber())); });
}

} // namespace game
