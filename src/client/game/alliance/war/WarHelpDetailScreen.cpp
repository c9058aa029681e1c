/*
 * Shows an attack on a member with the marches that help him, and a button to send troops of one's
 * own. It fills in the base class: `createOrders` puts the button between the war and the rows,
 * `updateOrders` switches it whenever the war changes, and `createRow` draws a march or an empty
 * number. The button leads through `relieve` to the choice of troops.
 */
#include "client/game/alliance/war/WarHelpDetailScreen.h"

#include "client/game/alliance/war/MarchRow.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {

SCREEN(WarHelpDetailScreen, "helpDetail")

double WarHelpDetailScreen::createOrders(double y)
{
    relief_ = MapUIUtils::createButtonBySkinLink("blue", "blue_clikc", {this, &WarHelpDetailScreen::relieve}, this, $("relief"),
                                                 AtlasNames::WAR);
    relief_->skins.set(ButtonState::Disabled, MapUIUtils::createImage("disable", nullptr, AtlasNames::WAR));
    relief_->moveTo(20, y + 4);
    // The base class adds this height to find where the band and the rows begin: 170 + 76 = 246.
    return 76;
}

/// Whoever is attacked himself has his troops at home.
void WarHelpDetailScreen::updateOrders() { relief_->setEnabled(topData["tname"].toText() != RoleData::userName); }

Ref<DisplayObject> WarHelpDetailScreen::createRow(const Value& row)
{
    // Rows without a `helpId` are the placeholders of the base class, which carry little more than
    // their number.
    if (row["helpId"].toFlag())
        return createMarchRow(row, "到达");
    const auto number = make<Container>();
    // The invisible quad makes an empty row 640 by 64, where the label alone would leave it
    // smaller.
    number->addNew<Quad>(640, 64)->setAlpha(0);
    number->add(DisplayUtil::createLabel(
        row["index"].toText(),
        {.x = 20, .y = 20, .size = type::MEDIUM, .color = ink::QUIET, .bold = true, .align = Align::Center, .width = 40}));
    return number;
}

void WarHelpDetailScreen::relieve()
{
    // With no room the player has been told and no order is made. Otherwise the help goes to the
    // one attacked, at the target's position, and `troopSize` limits it to the room there is.
    if (const int room = roomOrAlert())
        MapUIManager::getInstance().showArmyUI(0, Value::object({{"username", topData["tname"]},
                                                                 {"x", topData["x"]},
                                                                 {"y", topData["y"]},
                                                                 {"troopSize", room},
                                                                 {"armyState", ArmyState::NORMAL_HELP}}));
}

} // namespace game
