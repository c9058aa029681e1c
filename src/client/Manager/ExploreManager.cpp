#include "client/Manager/ExploreManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/explore/ExploreBtn.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

constexpr int kHallLevel = 5, kVipLevel = 5;

bool hallIsLow() { return SceneManager::getInstance().buildingManager->getMeetingRoomLevel() < kHallLevel; }

} // namespace

bool ExploreManager::isLocked(int slot) const
{
    return hallIsLow() || (slot == 2 && (RoleData::vipLevel < kVipLevel || !_sceneManager.vipManager->isActive));
}

void ExploreManager::openExploreHandler(int slot)
{
    if (hallIsLow())
        return Alerts::tell($("训练功能将在主城5级的时候解锁"));
    if (isLocked(slot))
        return _sceneManager.vipManager->openVipScreen();
    ClosedScreen::open(UIType::EXPLORE_SCREEN, $("Training"));
}

void ExploreManager::getExploreInfo(int slot) { Conn::send(Protocol::C_GET_EXPLORE, {{"id", slot}}); }

void ExploreManager::showOrHideExploreBtn(int slot, bool show)
{
    const MainUI* hud = Game::hud();
    if (hud && (slot == 1 || slot == 2))
        (slot == 1 ? hud->eBtn1 : hud->eBtn2)->showOrHideIcon(show);
}

} // namespace game
