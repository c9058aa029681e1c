#pragma once

#include <cstdint>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace game {

/// Whether VIP time runs, and how long still.
class VipManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* VIP_STATE_CHANGE = "vipStateChange";
    static constexpr const char* VIP_TIME_UPDATE = "vipTimeUpdate";

    bool isActive = false;
    double freshRemainTime = 0; ///< milliseconds, as of the last tick

    void reset() override;
    /// Seconds from now; 0 ends it.
    void setVipRemainTime(std::uint32_t seconds);
    void updateTime() override;

private:
    std::uint32_t vipRemainTime_ = 0;
    double startTime_ = 0;
};

} // namespace game
