/*
 * Sets up the layers of the stage and leads the client through a session and into the next one.
 * connectAndLogin() obtains the account, loginToServer() resets the managers and connects, and
 * onLogin() builds the views and fades the loading screen out. resetGame() goes the other way: it
 * clears the views, fades the loading screen in and comes back to connectAndLogin() through
 * loginAgain(). The main UI and the world map survive this and are reset, not rebuilt.
 */
#include "client/game/Game.h"

#include <string>

#include "client/App.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/IIAPManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/AppEvent.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/city/InnerCity.h"
#include "client/game/login/AccountManager.h"
#include "client/game/login/AnnouncementPop.h"
#include "client/game/login/Login.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/gameData/RoleData.h"
#include "client/loading/MainLoading.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/BaseTheme.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Tween.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/display/Image.h"
#include "runtime/net/TcpSocket.h"

namespace game {
namespace {

constexpr double kFadeSeconds = 0.8;
constexpr int kGuideOver = 1000; ///< the step of players who need no newbie guide

/// Fades the loading screen. A new fade takes the place of a running one, whose end then never comes.
void fade(double from, double to, std::function<void()> done)
{
    MainLoading* loading = App::mainLoading;
    // Two fades at once would both write the alpha. It also keeps the end of a fade-out from
    // removing the loading screen that resetGame() is just fading in.
    Tween::stopAll(loading);
    loading->setAlpha(from);
    Tween::to(loading, kFadeSeconds)
        .value(from, to, [loading](double alpha) { loading->setAlpha(alpha); })
        .onComplete(std::move(done));
}

} // namespace

Game::Game() : sceneManager_(SceneManager::getInstance()) { instance = this; }

Game::~Game()
{
    // A newer Game may have taken the pointer over, and its entry must stay.
    if (instance == this)
        instance = nullptr;
}

void Game::made()
{
    setClipRect(Rect{0, 0, App::STAGE_WIDTH, App::STAGE_HEIGHT});
    // The order of adding is the order of drawing: windows lie above the navigator's screens, and
    // the guide above the windows.
    gameLayer = addNew<Container>();
    UILayer = addNew<Container>();
    UILayer2 = addNew<Container>();
    navigator = addNew<Navigator>();
    windowLayer = addNew<Container>();
    guideLayer = addNew<Container>();
    topLayer = addNew<Container>();

    navigator->on(Navigator::REMOVE_ALL_SCREENS_EVENT, this, [this](Event&) { navigator->clearStack(); });
    navigator->on("change", this, [this](Event&) {
        if (mainUI && MainUI::uiState == MainUI::UI_4) // a screen needs the bands that the full-screen map has hidden
            mainUI->setUI(MainUI::UI_3);
    });
    navigator->setTransitionSeconds(0.3);
    PopUpManager::setRoot(windowLayer);
    setAlpha(0.999);
}

void Game::preInit() { sceneManager_.preInit(); }

void Game::connectAndLogin()
{
    AccountManager::getInstance().login([this] { loginToServer(); });
}

void Game::loginToServer()
{
    sceneManager_.reset();
    RoleData::firstGuide = Value::object(); // all features are new to a player without a record
    // Made and listened to once, so a second login does not run onLogin() twice.
    if (!login_) {
        login_ = make<Login>();
        login_->on(AppEvent::LOGIN_SUCCEED, this, &Game::onLogin);
    }
    // Ends the connection of an earlier session before the new one is opened.
    App::socket->close();
    login_->connectAndLogin();
}

void Game::onLogin()
{
    sceneManager_.roleManager->refreshResource();
    initMainUI();
    // A step of 3 starts the guide; 0 and 1000 do not.
    if (const int step = GuideManager::readPosition(RoleData::guideId).step; step > 0 && step < kGuideOver)
        startGuide();
    if (sceneManager_.iapManager)
        sceneManager_.iapManager->preloadProducts();
    enterScene();
    if (sceneManager_.roleManager->showAnn == 1)
        PopUpManager::addPopUp(make<AnnouncementPop>());
    // Exists here only if the map was opened in an earlier session; it then moves to the position
    // of the role that has just logged in.
    if (worldView_)
        worldView_->moveToPosition(static_cast<int>(RoleData::x), static_cast<int>(RoleData::y));
    fadeLoadingOut();

    sceneManager_.chatRoomManager->loginRequest = true;
    sceneManager_.chatRoomManager->requestChatroomHistoryMsg(0);
    SendMessage::sendGetFriendRequestList();
    SendMessage::sendGetChatPlayerList();
    SendMessage::sendFriendList();
    SendMessage::sendGetBlackList();
}

void Game::initMainUI()
{
    if (mainUI)
        mainUI->reset();
    else
        mainUI = UILayer->addNew<MainUI>();
}

void Game::enterScene() { sceneManager_.cityManager->enterInnerCity(); }

void Game::startGuide()
{
    GuideManager& guide = GuideManager::getInstance();
    // Drops a listener left by an earlier start whose event never came, so that guideInited() runs
    // once. The new one is set before loadAssets(), in case the event comes during that call.
    guide.off(this);
    guide.once(GuideManager::GUIDE_INITED, this, &Game::guideInited);
    guide.loadAssets();
    moveToBreakPoint();
}

void Game::guideInited(Event&)
{
    GuideManager::getInstance().setInGuide(true);
    GuideManager::getInstance().goBreakPoint(RoleData::guideId);
}

void Game::moveToBreakPoint()
{
    GuideRecord place = GuideManager::readPosition(RoleData::guideId);
    // Where the guide has a row for the recorded step, its break point replaces the record;
    // otherwise the recorded place stands.
    if (const Value row = GuideManager::getRGuideByStep(place.step, place.index); !row.isNull())
        place = GuideManager::readPosition(row["breakPoint"].toText());

    CityManager& city = *sceneManager_.cityManager;
    // Brings the city's point (1097, 1768) to the middle of the stage. At scale 0.5 and a stage
    // 640 wide, x is -548.5 + 320 = -228.5.
    if (place.step == 1)
        city.move2XY(-1097 * city.innerCity->scaleX() + App::STAGE_WIDTH * 0.5,
                     -1768 * city.innerCity->scaleY() + App::STAGE_HEIGHT * 0.5);
    else
        city.innerCity->showTown(0, nullptr);
}

void Game::resetGame()
{
    App::inReLogin = true;
    // Comes before the loading screen is made, as it empties windowLayer.
    clearViews();
    if (!App::mainLoading) {
        App::mainLoading = windowLayer->addNew<MainLoading>();
        App::mainLoading->setProgress(0.97);
        App::mainLoading->setTips(Localization::getString("正在登录游戏..."));
    }
    // The login waits until the loading screen is fully visible. Another reset during the fade
    // replaces it, so loginAgain() runs once for both.
    fade(0, 1, [this] { loginAgain(); });
}

void Game::clearViews()
{
    navigator->finishTransition(); // it refuses to clear during one
    navigator->removeAllScreens();
    hideFBIWarning();
    guideLayer->clearChildren();

    // Holds the loading screen while it has no parent: it is taken out before windowLayer is
    // emptied and put back afterwards.
    const Ref<MainLoading> loading = App::mainLoading;
    if (loading)
        loading->removeFromParent();
    Conn::closeAlerts();
    PopUpManager::removeAllPopUps();
    windowLayer->clearChildren();
    if (loading)
        windowLayer->add(loading);
}

void Game::loginAgain()
{
    GuideManager::getInstance().over();
    FirstGuideManager::getInstance().over();
    // Without a main UI no login has succeeded yet, so there is no city to go back to.
    if (mainUI)
        sceneManager_.cityManager->toMainCity();
    if (worldView_)
        worldView_->reset();
    Conn::reset();
    // A login that this one overtakes must not end in the middle of it.
    AccountManager::getInstance().giveUpLogin();
    // Stops a connection attempt that is still under way. An established connection stays open
    // until loginToServer() closes it.
    if (!App::socket->connected())
        App::socket->close();
    AccountManager::getInstance().newVersionCheck([this] { connectAndLogin(); });
}

void Game::fadeLoadingOut()
{
    if (!App::mainLoading)
        return;
    fade(1, 0, [] {
        // App::mainLoading is emptied before the removal, so the next resetGame() finds none and
        // makes a new one.
        const Ref<MainLoading> loading = std::exchange(App::mainLoading, nullptr);
        loading->removeFromParent(true);
    });
}

// Null without a Game, and also until the map is first shown.
WorldView* Game::worldView() { return instance ? instance->worldView_.get() : nullptr; }
MainUI* Game::hud() { return instance ? instance->mainUI.get() : nullptr; }

void Game::showMap()
{
    // Created on the first visit and kept by removeMap(), so later visits reuse the same view.
    if (!worldView_) {
        worldView_ = make<WorldView>();
        worldView_->init();
    }
    worldView_->sendBuildingData();
    MapUIManager::getInstance().addTopBarToStage();
    gameLayer->add(worldView_);
    worldView_->setVisible(true);
}

void Game::removeMap()
{
    // Makes a call without a visible map harmless to the top bar.
    if (!worldView_ || !worldView_->parent())
        return;
    worldView_->removeFromParent();
    MapUIManager::getInstance().removeTopBarFromState();
}

void Game::showFBIWarning(std::string_view type)
{
    // Any type other than "red" and "green" gives the blue frame.
    const char* name = type == "red" ? "warningRed" : type == "green" ? "warningGreen" : "warningBlue";
    const Ref<Texture> texture = LoadTexture::getTexture(name);
    if (warning_)
        warning_->setTexture(texture);
    else
        warning_ = make<NineSlice>(texture, Component::WARNING);
    warning_->resize(App::STAGE_WIDTH, App::STAGE_HEIGHT);
    // The image spans the whole stage and would otherwise catch the touches meant for what lies
    // below.
    warning_->setTouchable(false);
    guideLayer->add(warning_);
}

void Game::hideFBIWarning()
{
    if (warning_)
        warning_->removeFromParent(true);
    // The removed image must not be used again; the next showFBIWarning() makes a new one.
    warning_ = nullptr;
}

} // namespace game
