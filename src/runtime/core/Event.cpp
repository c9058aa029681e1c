#include "runtime/core/Event.h"

#include <algorithm>

namespace rt {

void EventDispatcher::add(std::string_view type, Object* owner, const Key& key, Handler handler, bool once)
{
    if (disposed() || !owner || owner->disposed())
        return;
    std::erase_if(listeners_, [](const Listener& l) { return !l.owner; });
    const bool isMethod = key != Key{};
    for (const Listener& l : listeners_)
        if (isMethod && l.ownerId == owner && l.key == key && l.type == type)
            return;
    listeners_.push_back({std::string(type), owner, owner, key, std::move(handler), once});
}

void EventDispatcher::remove(std::string_view type, Object* owner, const Key& key)
{
    std::erase_if(listeners_, [&](const Listener& l) { return l.ownerId == owner && l.key == key && l.type == type; });
}

void EventDispatcher::off(Object* owner, std::string_view type)
{
    std::erase_if(listeners_, [&](const Listener& l) { return l.ownerId == owner && (type.empty() || l.type == type); });
}

bool EventDispatcher::hasListener(std::string_view type) const
{
    return std::any_of(listeners_.begin(), listeners_.end(), [&](const Listener& l) { return l.owner && l.type == type; });
}

bool EventDispatcher::dispatch(Event& event)
{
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
    std::vector<std::pair<Ref<Object>, Handler>> fixed;
    for (const Listener& l : listeners_)
        if (l.type == event.type && l.owner)
            fixed.emplace_back(l.owner.get(), l.handler);
    if (fixed.empty())
        return;
    std::erase_if(listeners_, [&](const Listener& l) { return l.once && l.type == event.type; });

    for (auto& [owner, handler] : fixed)
        if (!owner->disposed())
            handler(event);
}

void EventDispatcher::onDispose()
{
    listeners_.clear();
    Object::onDispose();
}

} // namespace rt
