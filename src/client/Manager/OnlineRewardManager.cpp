/*
 * Counts down to the online reward on the local clock and keeps a local notification in step with
 * it. `refresh` stores the length and the start of the wait, and the time counter then drives
 * `updateTime`. Each tick works the rest out anew from those two values, so late or missed ticks
 * don't add up to an error.
 */
#include "client/Manager/OnlineRewardManager.h"

#include <algorithm>

#include "client/core/TimeCounter.h"
#include "client/net/Conn.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"
#include "protocol/Events.h"
#include "runtime/core/Loop.h"

namespace game {

void OnlineRewardManager::refresh(const Value& reward)
{
    itemId = reward["itemId"].toInt();
    itemNum = reward["num"].toInt();
    totalTime_ = std::max(reward["time"].toInt(), 0) * 1000.0;
    beginTime_ = static_cast<double>(Loop::get().now());
    remainTime = secondsLeft();

    if (totalTime_ > 0) {
        TimeCounter::getInstance().attach(this);
        Notifier::sendLocalNotification($("您可以领取在线奖励，赶快回来领取吧。"), remainTime, notification(),
                                        Notifier::TYPE_ONLINE_REWARD);
    } else {
        Notifier::cancelLocalNotification(notification(), Notifier::TYPE_ONLINE_REWARD);
        TimeCounter::getInstance().detach(this);
    }
    dispatchWith(REFRESH_EVENT);
}

void OnlineRewardManager::updateTime()
{
    if (remainTime > 0) { // 0 shows for a second before the reward is there
        remainTime = secondsLeft();
        dispatchWith(TIME_UPDATE_EVENT);
        return;
    }
    TimeCounter::getInstance().detach(this);
    Notifier::cancelLocalNotification(notification(), Notifier::TYPE_ONLINE_REWARD);
    dispatchWith(REFRESH_EVENT);
}

void OnlineRewardManager::getReward() { Conn::send(Protocol::C_ONLINE_REWARD, Value::object()); }

std::int32_t OnlineRewardManager::secondsLeft() const
{
    const double left = totalTime_ - (static_cast<double>(Loop::get().now()) - beginTime_);
    // The cast drops the fraction: 1999 ms left give 1, 999 ms give 0, and a wait that is over
    // stays at 0.
    return static_cast<std::int32_t>(std::max(left, 0.0) / 1000);
}

// Multiplied in 64 bits, because the product of two 32-bit numbers may not fit in 32.
std::string OnlineRewardManager::notification() const { return std::to_string(static_cast<std::int64_t>(itemId) * itemNum); }

} // namespace game
