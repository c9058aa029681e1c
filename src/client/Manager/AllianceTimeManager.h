#pragma once

#include "client/core/ITimeCounter.h"
#include "runtime/core/Event.h"

namespace game {

/// Calls methods of its users once a second, each at most once, in the order of their coming. One ends with its owner.
class AllianceTimeManager : public ITimeCounter {
public:
    static AllianceTimeManager& getInstance();

    template <class T> void addTimeMethod(T* owner, void (T::*method)())
    {
        methods_->on(SECOND, owner, method);
        start();
    }
    template <class T> void removeTimeMethod(T* owner, void (T::*method)())
    {
        methods_->off(SECOND, owner, method);
        if (!methods_->hasListener(SECOND))
            end();
    }
    void start();
    /// Also forgets all methods.
    void end();
    void updateTime() override;

private:
    static constexpr const char* SECOND = "second";

    Ref<EventDispatcher> methods_ = make<EventDispatcher>();
};

} // namespace game
