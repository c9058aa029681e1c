/*
 * Shows the VIP level as two digit images on a plate that is grey while VIP is inactive. The level
 * is read from RoleData, when made and whenever player data brings a new one; the active state
 * comes from the VIP manager and its change event. A finished touch is passed on as a "triggered"
 * event.
 */
#include "client/game/mainUI/VipButton.h"

#include <string>

#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Login.h"
#include "runtime/display/Touch.h"

namespace game {

VipButton::VipButton() = default;
void VipButton::made()
{
    plate_ = MapUIUtils::createImage("newMainUI/new_vipBg", this);
    digits_ = {addNew<Image>(), addNew<Image>()};
    digits_[0]->moveTo(55, 19);
    digits_[1]->moveTo(74, 21);
    showLevel();

    VipManager& vip = *SceneManager::getInstance().vipManager;
    setActive(vip.isActive);
    vip.on(VipManager::VIP_STATE_CHANGE, this, &VipButton::setActive);
    Conn::onReply(Protocol::S_PLAYER_DATA, this, &VipButton::onPlayerData);
    on(TouchEvent::kType, this, &VipButton::onTouch);
}

void VipButton::setActive(const Value& active)
{
    if (active.toFlag())
        ColorUtil::removeGrayFilter(plate_);
    else
        ColorUtil::addGrayFilter(plate_);
}

void VipButton::onPlayerData(const Value& data)
{
    // The reply only signals that the level came; showLevel takes the value from RoleData.
    if (data.has("vipLv"))
        showLevel();
}

void VipButton::showLevel()
{
    const int level = RoleData::vipLevel;
    // Tens and units: 7 shows as 07, 12 as 12, and 105 as 05. A negative level would give negative
    // digits, which are raised to 0 below.
    const int shown[] = {level / 10 % 10, level % 10};
    for (std::size_t i = 0; i < digits_.size(); ++i)
        digits_[i]->setTexture(LoadTexture::getTexture("newMainUI/new_num" + std::to_string(std::max(shown[i], 0))));
}

void VipButton::onTouch(Event& event)
{
    if (static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended))
        dispatchWith("triggered");
}

} // namespace game
