/*
 * Moves values over time for a target and calls back as they change. to registers a tween and
 * Setup fills it in; the loop then calls advanceAll once per frame. Stopping only clears running_:
 * the tween leaves the list, and its functions are let go, at the end of the next advanceAll.
 */
#include "runtime/core/Tween.h"

#include <algorithm>
#include <cmath>

#include "runtime/core/ByOwner.h"

namespace rt {
namespace {

/// Frames come a little early or late. Without it a change of 12 frames would often take 13.
constexpr double kAlmostOver = 0.002;

ByOwner<Ref<Tween>>& tweens()
{
    static auto& all = *new ByOwner<Ref<Tween>>;
    return all;
}

// Copies the list with counted references, since setters and callbacks may start tweens while it
// is walked.
std::vector<Ref<Tween>> present()
{
    std::vector<Ref<Tween>> all;
    all.reserve(tweens().size());
    tweens().each([&](const Ref<Tween>& tween) { all.push_back(tween); });
    return all;
}

// Maps the share of time passed to the share of change: at 0.5, Out gives 0.875 and QuadOut 0.75.
double eased(Ease ease, double t)
{
    switch (ease) {
    case Ease::Linear: return t;
    case Ease::Out: return 1 - std::pow(1 - t, 3);
    case Ease::QuadOut: return t * (2 - t);
    }
    return t;
}

} // namespace

Tween::Setup& Tween::Setup::value(double from, double to, std::function<void(double)> set)
{
    tween_->changes_.push_back({from, to, std::move(set)});
    return *this;
}

Tween::Setup& Tween::Setup::ease(Ease ease)
{
    tween_->ease_ = ease;
    return *this;
}

Tween::Setup& Tween::Setup::delay(double seconds)
{
    tween_->delay_ = seconds;
    return *this;
}

// A repeating tween never finishes by itself, so its onComplete does not run.
Tween::Setup& Tween::Setup::repeat(bool thereAndBack)
{
    tween_->repeat_ = true;
    tween_->thereAndBack_ = thereAndBack;
    return *this;
}

Tween::Setup& Tween::Setup::onUpdate(std::function<void()> call)
{
    tween_->onUpdate_ = std::move(call);
    return *this;
}

Tween::Setup& Tween::Setup::onComplete(std::function<void()> call)
{
    tween_->onComplete_ = std::move(call);
    return *this;
}

Tween::Setup Tween::to(Object* target, double seconds)
{
    auto tween = make<Tween>(target, seconds);
    tweens().add(target, tween);
    return Setup(tween);
}

void Tween::stopAll(Object* target)
{
    tweens().each(target, [](const Ref<Tween>& tween) { tween->stop(); });
}

void Tween::stop() { running_ = false; }

void Tween::endAll()
{
    const auto ended = present();
    tweens().removeIf([](const Ref<Tween>&) { return true; });
    for (const Ref<Tween>& tween : ended) {
        tween->stop();
        tween->letGo();
    }
}

void Tween::advanceAll(double seconds)
{
    const std::vector<Ref<Tween>> fixed = present();
    for (const Ref<Tween>& tween : fixed)
        if (tween->running_)
            tween->advance(seconds);

    // Off the list before their functions go, since what those hold may reach for the tweens as it
    // ends.
    tweens().removeIf([](const Ref<Tween>& tween) { return !tween->running_; });
    for (const Ref<Tween>& tween : fixed)
        if (!tween->running_)
            tween->letGo();
}

void Tween::advance(double seconds)
{
    const Ref<Object> target = target_.get();
    if (!target && !free_)
        return stop();
    // Asked before each callback, because the one before may have stopped the tween or disposed
    // the target.
    const auto ended = [&] { return !running_ || (target && target->disposed()); };

    time_ += seconds;
    const double played = time_ - delay_;
    if (played < 0)
        return;
    double ratio = seconds_ > 0 ? played / seconds_ : 1;
    const bool finished = !repeat_ && played + kAlmostOver >= seconds_;
    if (repeat_) {
        // With 2 seconds a round and 2.5 played, the ratio 1.25 is one full round and 0.25 of the
        // next; there and back, that odd round runs in reverse and gives 0.75.
        const double rounds = std::floor(ratio);
        ratio -= rounds;
        if (thereAndBack_ && std::fmod(rounds, 2) == 1)
            ratio = 1 - ratio;
    }
    const double part = eased(ease_, std::min(ratio, 1.0));

    // The last step sets the exact end value, even when the tween finishes slightly early, as at
    // 0.399 of 0.4 seconds.
    for (std::size_t i = 0; i < changes_.size() && !ended(); ++i)
        changes_[i].set(finished ? changes_[i].to : changes_[i].from + (changes_[i].to - changes_[i].from) * part);
    if (onUpdate_ && !ended())
        onUpdate_();
    if (!finished || ended())
        return;
    stop();
    if (onComplete_)
        onComplete_();
}

void Tween::letGo()
{
    changes_.clear();
    onUpdate_ = nullptr;
    onComplete_ = nullptr;
}

} // namespace rt
