#pragma once

#include <vector>

#include "client/Using.h"
#include "runtime/core/Loop.h"

namespace game {

class ITimeCounter;

/// The one beat a second of the client. It only wakes its observers: they work out remaining times from
/// the clock, so a late beat shifts no countdown.
class TimeCounter {
public:
    static TimeCounter& getInstance();

    void attach(ITimeCounter* observer);
    void detach(ITimeCounter* observer);
    void start(); ///< the first beat comes a full interval later
    void stop();  ///< also forgets the observers
    void clear();

    int frameRate() const { return frameRate_; } ///< beats a second
    void setFrameRate(int rate);

private:
    TimeCounter() = default;
    void tick();

    int frameRate_ = 1;
    TimerId timer_ = 0;
    std::vector<ITimeCounter*> observers_;
};

} // namespace game
