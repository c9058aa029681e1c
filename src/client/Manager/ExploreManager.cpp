/*
 * Decides whether a training slot may be used, prepares the choice of hero and scene, opens the
 * screens and works out the yields. openExploreHandler is the way in: it checks the hall, then the
 * lock, then resets the shared choice through initValue before the screens open. The formulas are
 * in `rules`; the methods here feed them with the figures of the hero and the player and the row
 * of the scene.
 */
#include "client/Manager/ExploreManager.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/VipManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingID.h"
#include "client/game/explore/ExplorePops.h"
#include "client/game/explore/ExploreScreen.h"
#include "client/game/explore/SelectHeroScreen.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"

namespace game {

class ChooseSceneScreen;

namespace {

int hallLevel() { return SceneManager::getInstance().buildingManager->getMeetingRoomLevel(); }

} // namespace

bool ExploreManager::isLocked(int slot) const
{
    // The VIP level counts only while the VIP status is active; otherwise the slot is judged as
    // for level 0.
    return !rules::canTrain(slot, hallLevel(), _sceneManager.vipManager->isActive ? RoleData::vipLevel : 0);
}

void ExploreManager::openExploreHandler(int slot)
{
    // Comes before the lock, so a player whose hall is too low is told about the level and not
    // shown the unlocking window.
    if (hallLevel() < UNLOCK_CITY_LV)
        return showTipPop();
    if (isLocked(slot))
        return PopUpManager::addPopUp(make<OpenExplorePop>());
    initValue(slot);
    openExploreScreen();
}

void ExploreManager::showTipPop() { Alerts::tell($("训练功能将在主城5级的时候解锁")); }

void ExploreManager::openExploreScreen()
{
    // The two choice screens lead back to ExploreScreen on "complete"; there the same event closes
    // the navigator.
    _sceneManager.navManager->initNavigator({
        {screen<ExploreScreen>(),
         true,
         {{"complete", NavManager::closeNav},
          {ExploreScreen::CHOOSE_SCENE, screen<ChooseSceneScreen>()},
          {ExploreScreen::CHOOSE_HERO, screen<SelectHeroScreen>()}}},
        {screen<ChooseSceneScreen>(), false, {{"complete", screen<ExploreScreen>()}}},
        {screen<SelectHeroScreen>(), false, {{"complete", screen<ExploreScreen>()}}},
    });
}

int ExploreManager::getHeroPower(const HeroVO& hero) { return rules::powerOf(hero.getFigures()); }

double ExploreManager::getEfficiency(const HeroVO& hero, int sceneId)
{
    return rules::trainingEfficiency(getHeroPower(hero), RDiscovery::get(sceneId).scenelevel());
}

double ExploreManager::getSceneExp(int sceneId) const
{
    // No efficiency is passed, so the result depends on the scene and the player but not on a
    // hero.
    return rules::trainingExperience(PlayerFigures(), RDiscovery::get(sceneId).exp());
}

int ExploreManager::getExpPerHour(const HeroVO& hero, int sceneId) const
{
    const double hour = rules::trainingExperience(PlayerFigures(), RDiscovery::get(sceneId).exp(), getEfficiency(hero, sceneId));
    // Rounded up once, after the efficiency is applied: 120.2 becomes 121.
    return num::toInt(std::ceil(hour));
}

// Takes no hero, so a weak one gains as much from a speed-up as a strong one.
int ExploreManager::getSpeedUpExp(int sceneId) const { return num::toInt(std::ceil(getSceneExp(sceneId))); }

void ExploreManager::initValue(int eid)
{
    refreshHero();
    g_selectSceneId = 1;
    g_eid = eid;
}

// May leave null, when every hero is in training, imprisoned or killed.
void ExploreManager::refreshHero() { g_seleHeroVO = _sceneManager.heroManager->getIdleHero(); }

std::string ExploreManager::getSceneIcon(int icon) { return "assets/images/sceneImg/" + std::to_string(icon) + ".jpg"; }

const char* ExploreManager::getRateStrByNum(double value)
{
    constexpr const char* kNames[] = {"C", "B", "A", "S"};
    // ratingOf picks the index, so it has to stay within 0 and 3. NaN fails the comparison and
    // gives null, as a negative value does.
    return value >= 0 ? kNames[rules::ratingOf(value)] : nullptr;
}

void ExploreManager::closeExploreScreen()
{
    SendMessage::endExplore(EXPLORE_IN_2);
    // The request above goes out in any case. The navigator is closed only if it holds the
    // training screen, so that another window the player has open survives.
    if (Game::instance && Game::instance->navigator->hasScreen(screen<ExploreScreen>().NAME))
        _sceneManager.navManager->destoryNav();
}

void ExploreManager::getExploreInfo(int slot) { SendMessage::getExploreInfo(slot); }

void ExploreManager::showOrHideExploreBtn(int slot, bool show)
{
    // Keeps no state here; `show` goes to the listeners as `isFree`.
    dispatchWith(SLOT_CHANGE, Value::object({{"id", slot}, {"isFree", show}}));
}

} // namespace game
