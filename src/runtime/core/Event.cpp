/*
 * Keeps the listeners of each dispatcher and runs them for an event along a road of dispatchers.
 * dispatch collects the road, dispatchAlong walks it until the event is stopped, and runListeners
 * calls what matches at each stop. Owners are held weakly, so add has to sweep out listeners whose
 * owners have ended.
 */
#include "runtime/core/Event.h"

#include "runtime/core/ByOwner.h"

namespace rt {

struct EventDispatcher::Listener {
    std::string type;
    Weak<Object> owner;
    Key key;
    Handler handler;
    bool once;
};

struct EventDispatcher::Listeners {
    ByOwner<Listener> all;
    std::size_t sweepAt = 0; ///< so many may hold some whose owners have ended
};

EventDispatcher::EventDispatcher() = default;
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::add(std::string_view type, Object* owner, const Key& key, Handler handler, bool once)
{
    constexpr std::size_t kFew = 16;
    if (disposed() || !owner || owner->disposed())
        return;
    if (!listeners_)
        listeners_ = std::make_unique<Listeners>();
    Listeners& held = *listeners_;
    // Short lists are swept at each add, longer ones only when they have doubled: with 20 left
    // after a sweep, the next comes once 40 are held.
    if (held.all.size() < kFew || held.all.size() >= held.sweepAt) {
        held.all.removeIf([](const Listener& l) { return !l.owner; });
        held.sweepAt = 2 * held.all.size();
    }
    const auto same = [&](const Listener& l) { return l.owner && l.key == key && l.type == type; };
    // A zero key marks a handler without identity, which is added each time.
    if (key == Key{} || !held.all.find(owner, same))
        held.all.add(owner, {std::string(type), owner, key, std::move(handler), once});
}

void EventDispatcher::remove(std::string_view type, Object* owner, const Key& key)
{
    if (listeners_)
        listeners_->all.remove(owner, [&](const Listener& l) { return l.key == key && l.type == type; });
}

void EventDispatcher::off(Object* owner, std::string_view type)
{
    if (listeners_)
        listeners_->all.remove(owner, [&](const Listener& l) { return type.empty() || l.type == type; });
}

bool EventDispatcher::hasListener(std::string_view type) const
{
    return listeners_ && listeners_->all.any([&](const Listener& l) { return l.type == type && l.owner; });
}

bool EventDispatcher::dispatch(Event& event)
{
    // The Refs keep each stop in memory, and the road stays as it is even if a listener changes
    // the parents.
    std::vector<Ref<EventDispatcher>> road{this};
    if (event.bubbles)
        for (EventDispatcher* parent = eventParent(); parent; parent = parent->eventParent())
            road.emplace_back(parent);
    return dispatchAlong(road, event);
}

bool EventDispatcher::dispatchAlong(const std::vector<Ref<EventDispatcher>>& road, Event& event)
{
    event.target = this;
    for (const Ref<EventDispatcher>& stop : road) {
        event.currentTarget = stop;
        stop->runListeners(event);
        // Looked at only after this stop's listeners have run, so the rest of them still hear a
        // stopped event.
        if (event.stopped())
            break;
    }
    return !event.defaultPrevented();
}

bool EventDispatcher::dispatchWith(std::string_view type, Value data, bool bubbles)
{
    Event event(std::string(type), std::move(data), bubbles);
    return dispatch(event);
}

void EventDispatcher::runListeners(Event& event)
{
    if (!listeners_)
        return;
    // Handlers may add or remove listeners while they run, so they are copied first, each with a
    // Ref that keeps its owner's memory.
    std::vector<std::pair<Ref<Object>, Handler>> fixed;
    bool once = false;
    listeners_->all.each([&](const Listener& l) {
        if (l.type != event.type || !l.owner)
            return;
        fixed.emplace_back(l.owner.get(), l.handler);
        once |= l.once;
    });
    // Removed before the calls, or a handler that dispatches the same type again would run them
    // twice.
    if (once)
        listeners_->all.removeIf([&](const Listener& l) { return l.once && l.type == event.type; });

    for (auto& [owner, handler] : fixed)
        if (!owner->disposed())
            handler(event);
}

void EventDispatcher::onDispose()
{
    // What the handlers hold is let go on return, when listeners_ is already null.
    const auto ended = std::move(listeners_);
    Object::onDispose();
}

} // namespace rt
