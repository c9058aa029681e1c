#include "client/Manager/OnlineRewardManager.h"

#include <algorithm>
#include <cmath>

#include "client/core/TimeCounter.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"

namespace game {

void OnlineRewardManager::refresh(const Value& reward)
{
    itemId = reward["itemId"].toInt();
    itemNum = reward["num"].toInt();
    remainTime = std::max(reward["time"].toInt(), 0);
    totalTime_ = remainTime * 1000.0;
    beginTime_ = static_cast<double>(Loop::get().now());

    const std::string job = std::to_string(static_cast<std::int64_t>(itemId) * itemNum);
    if (remainTime > 0) {
        TimeCounter::getInstance().attach(this);
        Notifier::sendLocalNotification($("您可以领取在线奖励，赶快回来领取吧。"), remainTime, job, Notifier::TYPE_ONLINE_REWARD);
    } else {
        Notifier::cancelLocalNotification(job, Notifier::TYPE_ONLINE_REWARD);
        TimeCounter::getInstance().detach(this);
    }
    dispatchWith(REFRESH_EVENT);
}

void OnlineRewardManager::updateTime()
{
    const double left = totalTime_ - (static_cast<double>(Loop::get().now()) - beginTime_);
    remainTime = static_cast<std::int32_t>(std::ceil(std::max(left, 0.0) / 1000));
    if (remainTime > 0) {
        dispatchWith(TIME_UPDATE_EVENT);
        return;
    }
    TimeCounter::getInstance().detach(this);
    dispatchWith(REFRESH_EVENT);
}

} // namespace game
