/*
 * Builds a VIP level's tile from a button, a number and a lock, which refresh() adjusts to the
 * player's level.
 */
#include "client/game/vip/VipBtn.h"

#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void VipBtn::made()
{
    Container::made();
    button_ = MapUIUtils::createButtonBySkinLink("vipkuang", "vipkuang_down", {}, this, {}, AtlasNames::VIP);
    const auto badge = MapUIUtils::createImage(std::to_string(level), this, AtlasNames::VIP);
    badge->moveTo((SIZE - badge->width()) / 2, (SIZE - badge->height()) / 2);
    // Lets taps on the number reach the button beneath.
    badge->setTouchable(false);
    lock_ = MapUIUtils::createImage("suo", this, AtlasNames::VIP);
    lock_->moveTo(SIZE - lock_->width() - 2, SIZE - lock_->height() - 2);
    lock_->setTouchable(false);
    refresh();
}

void VipBtn::refresh()
{
    // At player level 3, tile 4 is locked, tile 3 has the ring and tile 2 neither.
    lock_->setVisible(level > RoleData::vipLevel);
    if (level == RoleData::vipLevel)
        ColorUtil::addColorRing(button_, 0xFFB400);
    else
        ColorUtil::removeGrayFilter(button_);
}

} // namespace game
