#pragma once

#include <string>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace game {

/// The body lab's bonus, which runs for a time.
class BodyLabManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* KILLBUFF_TIME_UPDATE = "killBuffTimeUpdate"; ///< every second while it runs

    bool isActivie = false;
    double remainTime = 0; ///< milliseconds, as of the last tick

    /// A new login of the same player doesn't end it.
    void reset() override;
    /// Starts it with that many seconds left.
    void initBuff(int time);
    /// Share by which marches are faster meanwhile.
    double getBodyLabBuff() const;
    void updateTime() override;

private:
    std::string player_; ///< whose bonus it is
    double eTime_ = 0;
    double startTime_ = 0;
};

} // namespace game
