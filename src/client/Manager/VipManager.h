#pragma once

#include <cstdint>
#include <string>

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

    void openVipScreen();

    /// Building and clearing jobs with at most so many seconds left are finished for free.
    int getBuildingFreeTime() const;
    /// Share by which the income of a resource (a key of `CostData`) rises.
    double getResourceAddition(const std::string& type) const;
    /// Share by which marches are faster.
    double getMarchSpeed() const { return getResourceAddition("marching_speed"); }
    double getRecycleSpeed() const { return getResourceAddition("recycle_speed"); } ///< of crafting
    double getAttackAddition() const { return getResourceAddition("troop_attack"); }
    double getDefenseAddition() const { return getResourceAddition("troop_hp"); }
    double getHitAddition() const { return getResourceAddition("troop_hit"); }
    /// Whether names in the chat bear their VIP level.
    bool getChatVip() const { return isActive; }

private:
    std::uint32_t vipRemainTime_ = 0;
    double startTime_ = 0;
};

} // namespace game
