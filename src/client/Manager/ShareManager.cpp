/*
 * Sends a map position or a battle report to the alliance channel. Both kinds pass the alliance
 * check first, which offers a player without an alliance to join one and ends the share there.
 * Otherwise a confirmation is asked, and the request goes out only from its callback.
 */
#include "client/Manager/ShareManager.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

ShareManager& ShareManager::getInstance()
{
    static ShareManager instance;
    return instance;
}

bool ShareManager::isNeedAlliancePop() const
{
    if (!RoleData::allianceId.empty())
        return false;
    const auto join = [] {
        PopUpManager::removeAllPopUps();
        AllianceManager& alliances = *SceneManager::getInstance().allianceManager;
        alliances.needOpenAlliancePop = false;
        alliances.openNoAllianceWindow();
    };
    Alert::show($("您还没有加入联盟"), $(Alerts::ALERT), {{$("加入联盟"), join}});
    return true;
}

void ShareManager::sharePosition(std::uint32_t c, std::uint32_t x, std::uint32_t y) const
{
    if (isNeedAlliancePop())
        return;
    Alerts::ask($("您确定将此位置分享到联盟频道吗？"), [=] {
        Conn::send(Protocol::C_SHARE_POSITION, {{"c", c}, {"x", x}, {"y", y}});
    });
}

void ShareManager::shareBattleLog(const std::string& mailUid) const
{
    if (isNeedAlliancePop())
        return;
    // [=] copies the string behind the reference, so the callback does not depend on the caller's
    // argument still existing when the player answers.
    Alerts::ask($("您确定将此战报分享到联盟频道吗？"), [=] { Conn::send(Protocol::C_SHARE_BATTLE_LOG, {{"uid", mailUid}}); });
}

} // namespace game
