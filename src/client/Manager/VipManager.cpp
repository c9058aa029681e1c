#include "client/Manager/VipManager.h"

#include <algorithm>

#include "client/core/TimeCounter.h"
#include "runtime/core/Loop.h"

namespace game {

void VipManager::reset()
{
    TimeCounter::getInstance().detach(this);
    startTime_ = freshRemainTime = 0;
    vipRemainTime_ = 0;
}

void VipManager::setVipRemainTime(std::uint32_t seconds)
{
    isActive = seconds > 0;
    dispatchWith(VIP_STATE_CHANGE, isActive);
    vipRemainTime_ = seconds;
    startTime_ = static_cast<double>(Loop::get().now());
    TimeCounter::getInstance().attach(this);
    updateTime();
}

void VipManager::updateTime()
{
    const double left = vipRemainTime_ * 1000.0 - (static_cast<double>(Loop::get().now()) - startTime_);
    freshRemainTime = std::max(left, 0.0);
    if (left <= 0) {
        TimeCounter::getInstance().detach(this);
        isActive = false;
        dispatchWith(VIP_STATE_CHANGE, false);
    }
    dispatchWith(VIP_TIME_UPDATE);
}

} // namespace game
