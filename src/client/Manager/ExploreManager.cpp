#include "client/Manager/ExploreManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/Navigator.h"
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

constexpr int kVipLevel = 5;

bool hallIsLow() { return SceneManager::getInstance().buildingManager->getMeetingRoomLevel() < ExploreManager::UNLOCK_CITY_LV; }

} // namespace

bool ExploreManager::isLocked(int slot) const
{
    return hallIsLow() || (slot == 2 && (RoleData::vipLevel < kVipLevel || !_sceneManager.vipManager->isActive));
}

void ExploreManager::openExploreHandler(int slot)
{
    if (hallIsLow())
        return showTipPop();
    if (isLocked(slot))
        return _sceneManager.vipManager->openVipScreen();
    initValue(slot);
    openExploreScreen();
}

void ExploreManager::showTipPop() { Alerts::tell($("训练功能将在主城5级的时候解锁")); }

void ExploreManager::openExploreScreen() { ClosedScreen::open(UIType::EXPLORE_SCREEN, $("Training")); }

void ExploreManager::initValue(int eid)
{
    refreshHero();
    g_selectSceneId = 1;
    g_eid = eid;
}

void ExploreManager::refreshHero() { g_seleHeroVO = _sceneManager.heroManager->getIdleHero(); }

std::string ExploreManager::getSceneIcon(int icon) { return "assets/images/sceneImg/" + std::to_string(icon) + ".jpg"; }

const char* ExploreManager::getRateStrByNum(double value)
{
    if (!(value >= 0))
        return nullptr;
    return value < 0.7 ? "C" : value < 1 ? "B" : value < 1.2 ? "A" : "S";
}

void ExploreManager::closeExploreScreen()
{
    Conn::send(Protocol::C_END_EXPLORE, {{"id", EXPLORE_IN_2}});
    if (Game::instance && Game::instance->navigator->hasScreen(UIType::EXPLORE_SCREEN))
        _sceneManager.navManager->destoryNav();
}

void ExploreManager::getExploreInfo(int slot) { Conn::send(Protocol::C_GET_EXPLORE, {{"id", slot}}); }

void ExploreManager::showOrHideExploreBtn(int slot, bool show)
{
    const MainUI* hud = Game::hud();
    if (hud && (slot == 1 || slot == 2))
        (slot == 1 ? hud->eBtn1 : hud->eBtn2)->showOrHideIcon(show);
}

} // namespace game
