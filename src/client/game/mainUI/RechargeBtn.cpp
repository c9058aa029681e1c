/*
 * A button that shows the player's oil and opens the recharge panel if there is a HUD. Its layers
 * are built into one container that becomes the skin, and the amount follows the role manager's
 * change event.
 */
#include "client/game/mainUI/RechargeBtn.h"

#include "client/Manager/RoleManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

RechargeBtn::RechargeBtn(int type) : type_(type) {}
void RechargeBtn::made()
{
    Button::made();
    const bool header = type_ == SUB_UI;
    const auto content = make<Container>();
    if (header)
        MapUIUtils::createImage("newMainUI/diaomonBg", content);
    // In a header the extra frame lies behind, so this background moves 4 right and down;
    // otherwise it sits at the origin.
    MapUIUtils::createImage("newMainUI/new_rechargeButtonBg", content)->moveTo(header ? 4 : 0, header ? 4 : 0);
    MapUIUtils::createImage("newMainUI/new_rechargeButtonIcon", content)->moveTo(35, 32);
    oil_ = content->add(
        DisplayUtil::createLabel("", {.y = 5, .color = 0xA5AD7A, .bold = true, .align = Align::Center, .width = 89}));
    setSkin(content);
    setScaleWhenDown(DisplayUtil::BUTTON_SCALE_WHEN_DOWN);

    // onChange dereferences the instance, so without one it is neither called nor subscribed and
    // the label stays empty.
    if (!RoleManager::instance)
        return;
    RoleManager::instance->on(RoleManager::OIL_CHANGE, this, &RechargeBtn::onChange);
    onChange();
}

void RechargeBtn::onChange() { oil_->setText(Utils::numFormat2String(RoleManager::instance->oil(), 2)); }

void RechargeBtn::trigger()
{
    if (MainUI* mainUI = Game::hud())
        mainUI->openRechargePanel();
    Button::trigger();
}

} // namespace game
