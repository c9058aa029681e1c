/*
 * Wakes all attached observers from one shared timer. attach() starts the timer if it is not
 * waiting, and detaching the last observer stops it. Observers are plain pointers that the list
 * does not own, so the destructor of ITimeCounter takes itself off.
 */
#include "client/core/TimeCounter.h"

#include <algorithm>
#include <cmath>

#include "client/core/ITimeCounter.h"

namespace game {

ITimeCounter::~ITimeCounter() { TimeCounter::getInstance().detach(this); }

TimeCounter& TimeCounter::getInstance()
{
    static auto& instance = *new TimeCounter; // observers may end after everything else
    return instance;
}

void TimeCounter::attach(ITimeCounter* observer)
{
    // An observer attached twice is still woken once a beat.
    if (std::find(observers_.begin(), observers_.end(), observer) == observers_.end())
        observers_.push_back(observer);
    if (!Loop::get().waiting(timer_))
        start();
}

void TimeCounter::detach(ITimeCounter* observer)
{
    std::erase(observers_, observer);
    if (observers_.empty())
        stop();
}

void TimeCounter::start()
{
    Loop::get().cancel(timer_);
    timer_ = Loop::get().every(std::round(1000.0 / frameRate_), nullptr, [this] { tick(); });
}

void TimeCounter::stop()
{
    Loop::get().cancel(timer_);
    timer_ = 0;
    observers_.clear();
}

void TimeCounter::clear() { observers_.clear(); }

void TimeCounter::setFrameRate(int rate)
{
    // At least 1, since start() divides by it; a rate of 3 gives a beat every 333 ms.
    frameRate_ = std::max(rate, 1);
    if (Loop::get().waiting(timer_))
        start();
}

void TimeCounter::tick()
{
    const std::vector<ITimeCounter*> fixed = observers_;
    for (ITimeCounter* observer : fixed) {
        // Observers come and go during the beat, and one of them may end another.
        if (std::find(observers_.begin(), observers_.end(), observer) == observers_.end())
            continue;
        // Keeps an observer that is an Object alive even if updateTime() drops its last other
        // reference. For one that is not, the cast gives null and it is simply called.
        const Ref<Object> hold = dynamic_cast<Object*>(observer);
        if (hold && hold->disposed())
            detach(observer);
        else
            observer->updateTime();
    }
}

} // namespace game
