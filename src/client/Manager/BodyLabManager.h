#pragma once

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace game {

/// The body lab's bonus, which runs for a time.
class BodyLabManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* KILLBUFF_TIME_UPDATE = "killBuffTimeUpdate"; ///< every second while it runs

    bool isActivie = false;
    double remainTime = 0; ///< milliseconds, as of the last tick

    /// Ends with the player, not with the login.
    BodyLabManager();
    /// Starts it with that many seconds left.
    void initBuff(int time);
    /// Share by which marches are faster meanwhile.
    double getBodyLabBuff() const;
    void updateTime() override;

private:
    void forgetPlayer();

    double eTime_ = 0;
    double startTime_ = 0;
};

} // namespace game
