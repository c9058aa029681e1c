/*
 * Replaces one screen by another and slides the two past each other. showScreen() ends a running
 * slide, gets the new screen, moves the old one to leaving_ and calls slide(); finishTransition()
 * removes the old one, whether the tween ran out or was cut short. Factories, listeners and
 * actions may call the navigator again in the middle of this, so members are emptied before they
 * are acted on and active_ is compared again after events.
 */
#include <algorithm>
#include <cstdio>

#include "runtime/controls/Screen.h"

namespace rt {

void ScreenNavigator::addScreen(const std::string& id, ScreenItem item)
{
    // Ending the slide carries out the pending clear now; later it would take the new registration
    // along.
    if (clearWhenDone_)
        finishTransition();
    screens_[id] = std::move(item);
}

void ScreenNavigator::updateScreen(const std::string& id, std::map<std::string, ScreenItem::Action, std::less<>> events,
                                   Value properties)
{
    ScreenItem* item = getScreen(id);
    if (!item)
        return;
    item->events = std::move(events);
    item->properties = std::move(properties);
    // Adds listeners for the new types. Types that are gone may still arrive, but onScreenEvent()
    // finds no action for them.
    if (active_.screen && active_.id == id)
        listen(*active_.screen, *item);
}

// Once a clear has been asked for, the old registrations are no longer there for anybody.
bool ScreenNavigator::hasScreen(std::string_view id) const { return !clearWhenDone_ && screens_.contains(id); }

ScreenItem* ScreenNavigator::getScreen(std::string_view id)
{
    const auto found = screens_.find(id);
    return clearWhenDone_ || found == screens_.end() ? nullptr : &found->second;
}

Control* ScreenNavigator::showScreen(const std::string& id)
{
    // This may carry out a pending clear, so the lookup has to come after it.
    finishTransition();
    ScreenItem* found = getScreen(id);
    if (!found) {
        std::fprintf(stderr, "No screen is registered as \"%s\".\n", id.c_str());
        return nullptr;
    }
    const ScreenItem item = *found; // making the screen may change the registrations
    // Showing the active screen again neither makes a new one nor applies the properties.
    if (active_.screen && active_.id == id) {
        listen(*active_.screen, item);
        return active_.screen;
    }
    // Only the registration is emptied; the copy still has the properties for the call below.
    if (item.instance) // it takes them once: coming back finds it as it was left
        found->properties = {};
    const Ref<Control> screen = item.instance ? item.instance : item.create ? item.create() : nullptr;
    if (!screen || screen->disposed())
        return nullptr;
    if (auto* taker = dynamic_cast<HasProperties*>(screen.get()); taker && !item.properties.isNull())
        taker->applyProperties(item.properties);

    finishTransition(); // of a screen that was shown meanwhile
    // Has to run while active_ is still the old screen, whose id it puts into the history.
    const bool back = goesBack(id);
    leaving_ = std::exchange(active_, {screen, id, item.instance.get() != nullptr});
    listen(*screen, item);
    add(screen);
    // A listener may have shown another screen by now; this one then neither announces itself nor
    // slides, and the caller gets the one that is active.
    if (active_.screen.get() == screen.get())
        dispatchWith("change");
    if (active_.screen.get() == screen.get())
        slide(back);
    return active_.screen;
}

void ScreenNavigator::listen(Control& screen, const ScreenItem& item)
{
    for (const auto& [type, action] : item.events)
        screen.on(type, this, &ScreenNavigator::onScreenEvent);
}

/// Looked up as it comes, since registrations may change while their screen is shown.
void ScreenNavigator::onScreenEvent(Event& event)
{
    // Events of a screen that is sliding out are ignored.
    const ScreenItem* item = event.currentTarget == active_.screen.get() ? getScreen(active_.id) : nullptr;
    if (!item)
        return;
    const auto found = item->events.find(event.type);
    if (found == item->events.end())
        return;
    // Copied, because the action may change or remove the registration that holds it while it
    // runs.
    const ScreenItem::Action action = found->second;
    if (const auto* id = std::get_if<std::string>(&action))
        showScreen(*id);
    else if (const auto& call = std::get<1>(action))
        call(event);
}

/// Keeps the history. True when the screen lies behind the active one.
bool ScreenNavigator::goesBack(const std::string& id)
{
    const auto found = std::find(history_.begin(), history_.end(), id);
    if (found != history_.end()) {
        // With A and B in the history and C active, going to A empties the history; going to D
        // instead makes it A, B, C.
        history_.erase(found, history_.end());
        return true;
    }
    if (active_.screen)
        history_.push_back(active_.id);
    return false;
}

void ScreenNavigator::slide(bool back)
{
    // Set before the event so that a listener can already end the slide, which the check below
    // notices.
    sliding_ = true;
    const Ref<Control> screen = active_.screen;
    dispatchWith("transitionStart");
    if (!sliding_ || screen.get() != active_.screen.get())
        return;
    // A duration of 0, a negative one or NaN ends the slide at once, with its event.
    if (!(seconds_ > 0))
        return finishTransition();

    setChildrenTouchable(false);
    // Both move by the wider one's width: at 400 the new screen comes from 400 to 0 while the old
    // one goes from 0 to -400. Going back turns the signs.
    const double way = std::max(screen->width(), leaving_.screen ? leaving_.screen->width() : 0) * (back ? -1 : 1);
    const auto place = [this, screen, way](double part) {
        screen->setX(way * (1 - part));
        if (leaving_.screen)
            leaving_.screen->setX(-way * part);
    };
    place(0);
    tween_ = Tween::to(this, seconds_).value(0, 1, place).ease(Ease::Out).onComplete([this] { finishTransition(); });
}

void ScreenNavigator::finishTransition()
{
    if (const auto tween = std::exchange(tween_, nullptr))
        tween->stop();
    leave(std::exchange(leaving_, {}));
    if (!std::exchange(sliding_, false))
        return;
    setChildrenTouchable(true);
    if (active_.screen)
        active_.screen->setX(0);
    dispatchWith("transitionComplete");
    // Comes after sliding_ is reset, since removeAllScreens() refuses during a slide.
    if (std::exchange(clearWhenDone_, false))
        removeAllScreens();
}

void ScreenNavigator::leave(Shown shown)
{
    if (!shown.screen)
        return;
    shown.screen->off(this);
    // A ready-made screen may be shown again and must not keep the offset of its slide.
    shown.screen->setX(0);
    // The screen may have been moved to another parent meanwhile.
    if (shown.screen->parent() == this)
        removeChild(shown.screen);
    if (!shown.instance)
        shown.screen->dispose();
}

void ScreenNavigator::clearScreen()
{
    finishTransition();
    if (!active_.screen)
        return;
    leave(std::exchange(active_, {}));
    invalidate();
    dispatchWith("clear");
}

bool ScreenNavigator::removeAllScreens()
{
    if (sliding_) {
        std::fprintf(stderr, "Cannot remove all screens while a transition is active.\n");
        return false;
    }
    clearScreen();
    // clearScreen() only took a ready-made active screen off; here it is disposed with the other
    // instances. The map is emptied first, so whatever runs during that finds no registrations.
    for (const auto& [id, item] : std::exchange(screens_, {}))
        if (item.instance)
            item.instance->dispose();
    return true;
}

void ScreenNavigator::removeAllScreensAfterTransition()
{
    if (sliding_)
        clearWhenDone_ = true;
    else
        removeAllScreens();
}

void ScreenNavigator::layout()
{
    const Control* screen = active_.screen;
    const Point size = screen ? sizeFor(screen->width(), screen->height()) : sizeFor(0, 0);
    setActualSize(size.x, size.y);
}

void ScreenNavigator::onDispose()
{
    if (tween_)
        tween_->stop();
    leave(std::exchange(leaving_, {}));
    leave(std::exchange(active_, {}));
    for (const auto& [id, item] : std::exchange(screens_, {}))
        if (item.instance)
            item.instance->dispose();
    Control::onDispose();
}

} // namespace rt
