/*
 * Shows the player's power beside an icon, once when made and again whenever the server's player
 * data arrives.
 */
#include "client/game/mainUI/PropertyBtn.h"

#include <cmath>

#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Login.h"

namespace game {

PropertyBtn::PropertyBtn() = default;
void PropertyBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("newMainUI/new_powerBg"));
    const auto icon = MapUIUtils::createImage("newMainUI/new_powerIcon", this);
    icon->setTouchable(false);
    icon->moveTo(10, 10);
    label_ = MapUIUtils::createTextField("", this, 68, 0, {.size = 18, .bold = true});
    label_->setWordWrap(false);
    label_->setShrinks(true);
    label_->moveTo(35, 13);
    showPower();
    // The reply's content isn't used: showPower reads RoleData, which must already hold the new
    // figure by then.
    Conn::onReply(Protocol::S_PLAYER_DATA, this, &PropertyBtn::showPower);
}

void PropertyBtn::showPower() { setNum(RoleData::power); }

// NaN empties the label instead of being formatted as a number.
void PropertyBtn::setNum(double num) { label_->setText(std::isnan(num) ? "" : Utils::numFormat2String(num, 2)); }

} // namespace game
