#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ScreenClass.h"
#include "runtime/controls/Screen.h"

namespace game {

class Navigator;

/// What the events of a screen do: show the screen of an id, or call a function.
using ScreenEvents = std::map<std::string, ScreenItem::Action, std::less<>>;

/// One screen of a window.
struct WindowScreen {
    ScreenClass cls;
    bool showFirst = false;
    ScreenEvents events;
    Value properties; ///< for the screen's `applyProperties`
};

/// Opens and closes the screens of the navigator.
class NavManager : public BaseManager {
public:
    NavManager();

    /// Opens a window of several screens:
    ///
    ///     navManager->initNavigator({
    ///         {screen<BuildingListScreen>(), true, {{"complete", NavManager::closeNav}}},
    ///         {screen<BuildingBuildScreen>(), false, {{"complete", screen<BuildingListScreen>()}}},
    ///     });
    ///
    /// Ids that are known already keep what they have.
    void initNavigator(const std::vector<WindowScreen>& screens);
    /// Opens one screen. Its back button returns to the one that is open now, or closes the window,
    /// unless `events` say what "complete" does. A known id gets the new events and properties.
    void showScreen(const ScreenClass& cls, ScreenEvents events = {}, Value properties = {});
    /// The same for a screen that lives until the window closes: coming back to it finds it as it was left.
    void showKeptScreen(const ScreenClass& cls, ScreenEvents events = {}, Value properties = {});
    /// The same for a screen that serves a purpose: a known id gets the new properties, and leads back where it first
    /// did until the window closes.
    void showServingScreen(const ScreenClass& cls, const std::string& returnScreenId, Value properties);
    /// Calls `updateView` of the open screen if it is of this class.
    void updateActiveScreen(const ScreenClass& cls);
    /// Closes every screen; while one slides, as soon as it has come to rest.
    void destoryNav();
    /// `destoryNav` as the action of a screen's event.
    static void closeNav(Event&);
    /// The way back to a screen, or without one out of the window.
    static ScreenItem::Action backTo(const std::string& screenId)
    {
        return screenId.empty() ? ScreenItem::Action(closeNav) : ScreenItem::Action(screenId);
    }

private:
    void show(const ScreenClass& cls, ScreenEvents events, Value properties, bool kept);

    Ref<Navigator> navigator_;
};

} // namespace game
