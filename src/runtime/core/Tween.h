#pragma once

#include <functional>
#include <vector>

#include "runtime/core/Object.h"

namespace rt {

enum class Ease { Linear, Out, QuadOut };

/// A change over time. Make one with `Tween::to(target, seconds)`, then say what changes:
///
///     Tween::to(view, 0.3).value(view->alpha(), 0, [view](double a) { view->setAlpha(a); }).onComplete(...);
///
/// It ends with its target, without a call; a target of null never ends. One that changes no value still drives `onUpdate`.
class Tween : public Object {
public:
    /// Handle to a running tween; chained calls set it up before its first frame.
    class Setup {
    public:
        explicit Setup(Tween* tween) : tween_(tween) {}
        Setup& value(double from, double to, std::function<void(double)> set);
        Setup& ease(Ease ease);
        Setup& delay(double seconds);
        Setup& repeat(bool thereAndBack); ///< for ever
        Setup& onUpdate(std::function<void()> call);
        Setup& onComplete(std::function<void()> call);
        operator Tween*() const { return tween_.get(); }
        operator Ref<Tween>() const { return tween_; }

    private:
        Ref<Tween> tween_;
    };

    static Setup to(Object* target, double seconds);
    static void stopAll(Object* target);
    /// Stops without a call.
    void stop();
    bool running() const { return running_; }

    /// Moves all tweens on; called by the loop's frame.
    static void advanceAll(double seconds);
    /// Stops every tween of the application.
    static void endAll();

private:
    template <class T, class... Args> friend Ref<T> make(Args&&... args);
    friend class Setup;
    struct Change {
        double from, to;
        std::function<void(double)> set;
    };
    Tween(Object* target, double seconds) : target_(target), free_(!target), seconds_(seconds) {}
    void advance(double seconds);
    void letGo(); ///< drops the calls and what they hold

    Weak<Object> target_;
    bool free_;
    double seconds_;
    double delay_ = 0;
    double time_ = 0;
    Ease ease_ = Ease::Linear;
    bool repeat_ = false;
    bool thereAndBack_ = false;
    bool running_ = true;
    std::vector<Change> changes_;
    std::function<void()> onUpdate_;
    std::function<void()> onComplete_;
};

} // namespace rt
