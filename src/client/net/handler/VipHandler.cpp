/*
 * Takes the VIP level, time and points from the shared player data, and announces a level that has
 * risen during play.
 */
#include "client/net/handler/VipHandler.h"

#include "client/Manager/VipManager.h"
#include "client/game/Game.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "client/textures/LoadTexture.h"
#include "protocol/Login.h"

namespace game {

constexpr int kVipNotice = 23;

VipHandler::VipHandler() { share(Protocol::S_PLAYER_DATA, &VipHandler::takeVip); }

void VipHandler::takeVip(const Value& data)
{
    // Read before take overwrites it, or no rise could be seen. From 3 to 4 gives a notice; an
    // equal or lower level gives none.
    const std::int32_t held = RoleData::vipLevel;
    take(data, "vipLv", RoleData::vipLevel);
    const bool isLogin = data.has("username"); // perhaps another player's, whose level is no news
    if (RoleData::vipLevel > held && !isLogin && Game::instance)
        FloatNotice::show(FloatNoticeData::ofRow(kVipNotice, LoadTexture::getTexture("notice_vip"), {RoleData::vipLevel}));
    // The time is set only when it came, so other player data does not restart the countdown.
    if (data.has("vipcd")) {
        RoleData::vipCd = data["vipcd"].toUint();
        _sceneManager.vipManager->setVipRemainTime(RoleData::vipCd);
    }
    take(data, "vippoint", RoleData::vipPoint);
    take(data, "loginday", RoleData::loginDay);
    take(data, "loginpoint", RoleData::loginPoint);
}

} // namespace game
