/*
 * Holds the HUD's answers to presses. The bottom bar's buttons all arrive in onBottomButton(),
 * which picks the action by the control's name and mostly goes through toggle(). Whatever may
 * change the scene ends in sceneSwitched(), so the map button's skin and the guide keep up. The
 * top bar and the grid open their windows directly.
 */
#include <functional>
#include <string_view>

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/chat/ChatPanel.h"
#include "client/game/city/BuildingID.h"
#include "client/game/datas/UIType.h"
#include "client/game/hero/HeroProperty.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/more/MoreScreen.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/game/window/screens/ProfileScreen.h"
#include "client/gameData/RoleData.h"
#include "client/globals/GameType.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class AllianceInfoScreen;
class ItemScreen;
class MailListScreen;
class NoAllianceScreen;
class QuestScreen;
class RouletteScreen;

namespace {

SceneManager& managers() { return SceneManager::getInstance(); }
Navigator& navigator() { return *Game::instance->navigator; }

/// A second press closes what the first one opened.
void toggle(std::initializer_list<std::string> screens, const std::function<void()>& open)
{
    // Has to be found out before all screens are removed, as afterwards none would count as open.
    // With mail open, a press on items closes mail and opens items; a second press only closes
    // items.
    bool isOpen = false;
    for (const std::string& id : screens)
        isOpen |= navigator().hasScreen(id);
    navigator().removeAllScreens();
    if (!isOpen)
        open();
}

} // namespace

// The bottom bar.

void MainUI::onBottomButton(Event& event)
{
    // Comes before the check below, so the arrow goes away even if the press itself is ignored.
    managers().questManager->hideQuestGuideArrow();
    if (navigator().isTransitionActive())
        return;
    // A target that is no display object gets an empty name, which matches no branch: only the
    // click is heard.
    const auto* control = dynamic_cast<const DisplayObject*>(event.target);
    const std::string name = control ? control->name() : "";
    if (name == "switchScene")
        pressMapBtn();
    else if (name == "task")
        toggle({screen<QuestScreen>()}, [] { managers().questManager->openQuestWindow(); });
    else if (name == "item")
        toggle({screen<ItemScreen>()}, [] { managers().itemManager->openItemWindow(); });
    else if (name == "mail")
        toggle({screen<MailListScreen>()}, [] { managers().mailManager->openMailWindow(); });
    else if (name == "alliance")
        showAlliance();
    else if (name == "more")
        toggle({screen<MoreScreen>()}, [] { managers().navManager->showScreen(screen<MoreScreen>()); });
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
}

void MainUI::showAlliance()
{
    // Both screens are named because the player may have joined or left since one was opened;
    // either counts as open.
    toggle({screen<NoAllianceScreen>(), screen<AllianceInfoScreen>()}, [] {
        AllianceManager& alliance = *managers().allianceManager;
        if (!RoleData::allianceId.empty())
            return alliance.openHasAllianceWindow();
        // Set before the window opens, so that it is already in force there.
        alliance.needOpenAlliancePop = true;
        alliance.openNoAllianceWindow();
    });
}

/// With screens open it only closes them.
void MainUI::pressMapBtn()
{
    if (navigator().activeScreen())
        navigator().removeAllScreens();
    else
        managers().cityManager->switchCity();
    sceneSwitched();
}

void MainUI::switchScene()
{
    // Unlike pressMapBtn(), this closes the screens and goes to the map in one step. switchCity()
    // goes either way, so it is called only when the map is not yet shown.
    navigator().removeAllScreens();
    if (App::sceneID != GameType::WORLD_MAP)
        managers().cityManager->switchCity();
    sceneSwitched();
}

void MainUI::showPlace(int x, int y)
{
    switchScene();
    // Without a world view the scene is still switched, but nothing is moved to the place.
    if (WorldView* map = Game::worldView())
        map->moveToPosition(x, y);
}

void MainUI::sceneSwitched()
{
    switchMapBtnSkin();
    GuideManager& guide = GuideManager::getInstance();
    // Also reached when a press merely closed screens, which is what these two guide steps wait
    // for.
    if (guide.isAt(GuideStep::LEAVE_QUESTS, GuideStep::LEAVE_ITEMS))
        guide.goNext();
}

// The top bar and the grid.

void MainUI::openHero()
{
    managers().questManager->hideQuestGuideArrow();
    HeroProperty::open();
}

void MainUI::openProfile() { ProfileScreen::open(RoleData::userName); }

void MainUI::openRechargePanel() { RechargePanel::open(); }

void MainUI::openFriends() { ChatPanel::openFriends(); }

void MainUI::openDailyDraw()
{
    managers().navManager->showKeptScreen(screen<RouletteScreen>(), {{"complete", NavManager::closeNav}});
}

void MainUI::openWatchTower()
{
    BuildingManager& buildings = *managers().buildingManager;
    // openBuildingWindow() takes no arguments, so the click it acts on is described in these
    // fields first.
    buildings.clickBuildingId = BuildingID::liaoWangTa;
    buildings.clickCityId = UIType::INNER_CITY;
    buildings.clickPos = 27;
    buildings.openBuildingWindow();
    // Over the map the hero's row and the grid are hidden; in the city the HUD stays as it is.
    if (App::sceneID == GameType::WORLD_MAP)
        setUI(UI_3);
}

} // namespace game
