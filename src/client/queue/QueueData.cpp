/*
 * Keeps the time of a job by the local clock. `setETime` stores the span that is left together
 * with the moment it was told, `refreshRemainTime` takes off what has passed since, and `progress`
 * works from that result. `remainTime` therefore stands still between refreshes, and is 0 in a new
 * job until the first one.
 */
#include "client/queue/QueueData.h"

#include <algorithm>

#include "client/queue/QueueType.h"
#include "client/vo/record/Records.h"
#include "runtime/core/Loop.h"

namespace game {
namespace {

// The three quest kinds share one class. An unknown type gives null, so `data` may be null.
Ref<BaseQueueSubData> subDataOf(int type)
{
    switch (type) {
    case QueueType::BUILD: return make<QueueBuildSubData>();
    case QueueType::TECH: return make<QueueTechSubData>();
    case QueueType::BULLET: return make<QueueBulletSubData>();
    case QueueType::ARMY: return make<QueueArmySubData>();
    case QueueType::SCOUT: return make<QueueScoutSubData>();
    case QueueType::TRAP: return make<QueueTrapSubData>();
    case QueueType::QUEST_ALLIANCE:
    case QueueType::QUEST_DAILY:
    case QueueType::QUEST_VIP: return make<QueueQuestSubData>();
    case QueueType::TREAT: return make<QueueTreatSubData>();
    case QueueType::PLUNDER: return make<QueuePlunderSubData>();
    case QueueType::WATCH: return make<QueueWatchSubData>();
    case QueueType::CRAFT: return make<QueueDecomposeData>();
    case QueueType::DEFENCE: return make<QueueDefenceSubData>();
    case QueueType::WAR_RALLY: return make<QueueWarRallySubData>();
    case QueueType::GARBAGE: return make<QueueGarbageSubData>();
    case QueueType::HERO_STAMINA: return make<QueueHeroStaminaSubData>();
    default: return {};
    }
}

} // namespace

Ref<QueueData> QueueData::of(int type, const Value& secondsLeft, const Value& totalSeconds)
{
    const auto job = make<QueueData>();
    job->setType(type);
    job->setETime(secondsLeft.toNumber() * 1000);
    job->totalTime = totalSeconds.toNumber() * 1000;
    return job;
}

// Replaces `data`, so fill in the sub-data only after this call.
void QueueData::setType(int type)
{
    type_ = type;
    data = subDataOf(type);
    show_ = RQueue::get(type).show() != 0;
}

void QueueData::setETime(double left)
{
    eTime_ = left;
    beginTime_ = static_cast<double>(Loop::get().now());
}

void QueueData::refreshRemainTime()
{
    // With 60,000 left as told at clock 5,000, clock 25,000 gives 40,000; at 70,000 the result
    // would be -5,000 and becomes 0.
    remainTime_ = std::max(eTime_ - (static_cast<double>(Loop::get().now()) - beginTime_), 0.0);
}

double QueueData::progress() const
{
    // A total of 80,000 with 20,000 left gives 75. Without a total it is 0, which avoids dividing
    // by zero; more left than the total also gives 0.
    return totalTime > 0 ? std::clamp((totalTime - remainTime_) / totalTime * 100, 0.0, 100.0) : 0;
}

} // namespace game
