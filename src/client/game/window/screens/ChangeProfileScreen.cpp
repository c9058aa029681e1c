/*
 * Lets the player pick one of the portraits on record and spends an item on the change. Each
 * record becomes a row that holds just its index, from which both the picture's path and the value
 * sent to the server are derived.
 */
#include "client/game/window/screens/ChangeProfileScreen.h"

#include "client/baseUI/PictureChoice.h"
#include "client/game/hero/HeroIcon.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

SCREEN(ChangeProfileScreen, "changeProfileScreen")

ChangeProfileScreen::ChangeProfileScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("更改头像")); }

void ChangeProfileScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    Value portraits = Value::list();
    for (int i = 0, rows = RProfile::recordsLength(); i < rows; ++i)
        portraits.push(Value::object({{"index", RProfile::getAt(i).index()}}));
    addNew<PictureChoice>(
        h(), portraits, [](const Value& row) { return HeroIcon::getRoleIconPath(row["index"].toInt()); },
        [this](const Value& row) { use(row["index"].toText()); });
}

void ChangeProfileScreen::use(const std::string& portrait)
{
    // Picking the current portrait spends nothing and leaves the screen open for another choice.
    if (portrait == std::to_string(RoleData::icon))
        return Alerts::tell($("This is your portrait already."));
    SendMessage::sendUseItem(item["id"].toInt(), 1, portrait);
    // The screen goes back right after sending, without waiting for a reply.
    onBackButton();
}

} // namespace game
