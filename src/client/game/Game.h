#pragma once

#include <string_view>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class NineSlice;
}

namespace game {

class BaseTheme;
class Login;
class MainUI;
class Navigator;
class SceneManager;
class WorldView;

/// Root of the display tree and the game's life: login, play, relogin.
class Game : public Container {
public:
    static inline Game* instance = nullptr;

    Game();
    ~Game() override;

    Ref<BaseTheme> theme;

    // From bottom to top.
    Ref<Container> gameLayer;   ///< the city or the world map
    Ref<Container> UILayer;     ///< the HUD and the map's bars
    Ref<Container> UILayer2;    ///< marquee and return arrow
    Ref<Navigator> navigator;   ///< full-screen screens
    Ref<Container> windowLayer; ///< pop-ups, alerts, busy indicator, loading screen
    Ref<Container> guideLayer;  ///< guides and the warning tint
    Ref<Container> topLayer;

    Ref<MainUI> mainUI; ///< null until the first login has completed
    /// The running game's `mainUI`; also null without a game.
    static MainUI* hud();

    /// Creates the managers.
    void preInit();
    /// Account login, then the login at the game server.
    void connectAndLogin();
    void initMainUI();
    void enterScene();
    /// Starts over from the version check; screens and pop-ups are gone when it returns.
    void resetGame();

    void showMap();
    void removeMap();
    static WorldView* worldView(); ///< null until the first visit

    /// Tints the whole screen "red", "green" or "blue".
    void showFBIWarning(std::string_view type);
    void hideFBIWarning();

protected:
    void made() override;

private:
    void loginToServer();
    void onLogin();
    void startGuide();
    void guideInited(Event& event);
    void moveToBreakPoint();
    void clearViews();
    void loginAgain();
    void fadeLoadingOut();

    SceneManager& sceneManager_;
    Ref<WorldView> worldView_;
    Ref<Login> login_;
    Ref<NineSlice> warning_;
};

} // namespace game
