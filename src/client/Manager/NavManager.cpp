/*
 * Registers screens with the game's navigator and shows them, deciding where each leads on
 * `complete`. The three methods that show a single screen meet in `show`, which updates a
 * registered screen or adds a new one; `initNavigator` instead adds a whole window and leaves
 * known screens untouched. Without a navigator the methods do nothing.
 */
#include "client/Manager/NavManager.h"

#include "client/core/BaseScreen.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"

namespace game {

// The navigator is taken once, so a manager built before the game exists keeps none.
NavManager::NavManager() : navigator_(Game::instance ? Game::instance->navigator : nullptr) {}
void NavManager::initNavigator(const std::vector<WindowScreen>& screens)
{
    if (!navigator_)
        return;
    std::string first;
    for (const WindowScreen& screen : screens) {
        // A screen that is already registered keeps its events and properties; those given here
        // are ignored.
        if (!navigator_->hasScreen(screen.cls.NAME))
            navigator_->addScreen(screen.cls,
                                  {.create = screen.cls.create, .events = screen.events, .properties = screen.properties});
        // If several are marked, the last one wins.
        if (screen.showFirst)
            first = screen.cls;
    }
    navigator_->showScreen(first);
}

void NavManager::showScreen(const ScreenClass& cls, ScreenEvents events, Value properties)
{
    show(cls, std::move(events), std::move(properties), false);
}

void NavManager::showKeptScreen(const ScreenClass& cls, ScreenEvents events, Value properties)
{
    show(cls, std::move(events), std::move(properties), true);
}

void NavManager::showServingScreen(const ScreenClass& cls, const std::string& returnScreenId, Value properties)
{
    ScreenEvents events{{"complete", backTo(returnScreenId)}};
    // A known screen keeps its events, and with them its way back; just the properties are new.
    if (const ScreenItem* known = navigator_ ? navigator_->getScreen(cls.NAME) : nullptr)
        events = known->events;
    show(cls, std::move(events), std::move(properties), false);
}

void NavManager::show(const ScreenClass& cls, ScreenEvents events, Value properties, bool kept)
{
    if (!navigator_)
        return;
    const std::string& open = navigator_->activeScreenID();
    const bool goesBack = navigator_->activeScreen() && navigator_->hasScreen(open);
    // `try_emplace` respects a `complete` from the caller. Otherwise the screen returns to the one
    // open now, or closes everything if none is open. This must happen before `events` is moved
    // away below.
    events.try_emplace("complete", goesBack ? ScreenItem::Action(open) : ScreenItem::Action(closeNav));

    // `kept` matters just for a new screen: it is then added as a finished instance instead of a
    // way to create one.
    if (navigator_->hasScreen(cls.NAME))
        navigator_->updateScreen(cls, std::move(events), std::move(properties));
    else
        navigator_->addScreen(cls, {.create = kept ? nullptr : cls.create,
                                    .instance = kept ? cls.create() : nullptr,
                                    .events = std::move(events),
                                    .properties = std::move(properties)});
    navigator_->showScreen(cls);
}

void NavManager::updateActiveScreen(const ScreenClass& cls)
{
    const Ref<Control> active = navigator_ ? navigator_->activeScreen() : nullptr;
    // A screen that hasn't loaded is passed over, as its view isn't ready to be updated.
    if (active && cls.isInstance(active))
        if (auto* screen = dynamic_cast<BaseScreen*>(active.get()); screen && screen->isLoaded())
            screen->updateView();
}

void NavManager::destoryNav()
{
    if (navigator_)
        navigator_->removeAllScreensAfterTransition();
}

// Serves as an event handler without an object, so it reaches the manager through the scene
// manager.
void NavManager::closeNav(Event&) { SceneManager::getInstance().navManager->destoryNav(); }

} // namespace game
