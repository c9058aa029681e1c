#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace rt {

class EventDispatcher;

/// Something that happened, named by a text and carrying any data.
class Event {
public:
    explicit Event(std::string type, Value data = {}, bool bubbles = false)
        : type(std::move(type)), data(std::move(data)), bubbles(bubbles)
    {
    }
    virtual ~Event() = default;

    std::string type;
    Value data;
    bool bubbles;
    EventDispatcher* target = nullptr;        ///< where it was dispatched
    EventDispatcher* currentTarget = nullptr; ///< whose listeners run now

    void preventDefault() { defaultPrevented_ = true; }
    bool defaultPrevented() const { return defaultPrevented_; }
    /// The parents above the current target do not hear it.
    void stopPropagation() { stopped_ = true; }
    bool stopped() const { return stopped_; }

private:
    bool defaultPrevented_ = false;
    bool stopped_ = false;
};

/// Sends events to its listeners.
///
/// A listener is an owner and one of its methods: adding the pair again changes nothing.
/// The listeners of an event are fixed when its dispatch starts; one removed meanwhile still
/// hears it, one whose owner was disposed does not. Listeners end with their owner.
/// A lambda may be bound to an owner as well; it has no identity and is added each time.
class EventDispatcher : public Object {
public:
    using Handler = std::function<void(Event&)>;

    EventDispatcher();
    ~EventDispatcher() override;

    template <class O, class C> void on(std::string_view type, O* owner, void (C::*method)(Event&))
    {
        addMethod(
            type, owner, method, [owner, method](Event& e) { (owner->*method)(e); }, false);
    }
    template <class O, class C> void on(std::string_view type, O* owner, void (C::*method)())
    {
        addMethod(
            type, owner, method, [owner, method](Event&) { (owner->*method)(); }, false);
    }
    /// The method takes what the event carries.
    template <class O, class C> void on(std::string_view type, O* owner, void (C::*method)(const Value& data))
    {
        addMethod(
            type, owner, method, [owner, method](Event& e) { (owner->*method)(e.data); }, false);
    }
    void on(std::string_view type, Object* owner, Handler handler) { add(type, owner, {}, std::move(handler), false); }

    /// As `on`, for one event only.
    template <class O, class C> void once(std::string_view type, O* owner, void (C::*method)(Event&))
    {
        addMethod(
            type, owner, method, [owner, method](Event& e) { (owner->*method)(e); }, true);
    }
    void once(std::string_view type, Object* owner, Handler handler) { add(type, owner, {}, std::move(handler), true); }

    template <class O, class C> void off(std::string_view type, O* owner, void (C::*method)(Event&))
    {
        remove(type, owner, keyOf(method));
    }
    template <class O, class C> void off(std::string_view type, O* owner, void (C::*method)())
    {
        remove(type, owner, keyOf(method));
    }
    template <class O, class C> void off(std::string_view type, O* owner, void (C::*method)(const Value&))
    {
        remove(type, owner, keyOf(method));
    }
    /// Removes all that `owner` listens to here; with a type, only that.
    void off(Object* owner, std::string_view type = {});

    bool hasListener(std::string_view type) const;

    /// Runs the listeners now, then, for an event that bubbles, those of the parents as they
    /// stood at the start. False when a listener prevented the event's default.
    bool dispatch(Event& event);
    bool dispatchWith(std::string_view type, Value data = {}, bool bubbles = false);
    /// As `dispatch`, on the way that the caller has chosen.
    bool dispatchAlong(const std::vector<Ref<EventDispatcher>>& road, Event& event);

protected:
    void onDispose() override;
    /// Where a bubbling event goes next.
    virtual EventDispatcher* eventParent() const { return nullptr; }

private:
    using Key = std::array<unsigned char, 16>;
    struct Listener;
    struct Listeners;

    template <class M> static Key keyOf(M method)
    {
        static_assert(sizeof(method) <= sizeof(Key));
        Key key{};
        std::memcpy(key.data(), &method, sizeof(method));
        return key;
    }
    template <class M> void addMethod(std::string_view type, Object* owner, M method, Handler handler, bool once)
    {
        add(type, owner, keyOf(method), std::move(handler), once);
    }
    void add(std::string_view type, Object* owner, const Key& key, Handler handler, bool once);
    void remove(std::string_view type, Object* owner, const Key& key);
    void runListeners(Event& event);

    std::unique_ptr<Listeners> listeners_; ///< most dispatchers have none
};

} // namespace rt
