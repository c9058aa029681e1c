#include "client/Manager/ShareManager.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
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

} // namespace game
