#include "client/Manager/QueueManager.h"

#include <algorithm>

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/map/UI/March.h"
#include "client/core/TimeCounter.h"
#include "client/game/datas/UIType.h"

namespace game {

class SpeedUpScreen;

namespace {

using Q = QueueManager;

/// What is peculiar to a kind of job: its events, and how requests for items name it.
struct Kind {
    const char* update = nullptr;
    const char* complete = nullptr;
    const char* prefix = nullptr;
};

constexpr Kind kinds[] = {
    {},
    {Q::BUILD_QUEUE_UPDATE, Q::BUILD_QUEUE_COMPLETE, "build"},
    {Q::TECH_QUEUE_UPDATE, Q::TECH_QUEUE_COMPLETE, "tech"},
    {Q::BULLET_QUEUE_UPDATE, Q::BULLET_QUEUE_COMPLETE, "bullet"},
    {Q::ARMY_QUEUE_UPDATE, Q::ARMY_QUEUE_COMPLETE},
    {Q::SCOUT_QUEUE_UPDATE, Q::SCOUT_QUEUE_COMPLETE, "scout"},
    {Q::TRAP_QUEUE_UPDATE, Q::TRAP_QUEUE_COMPLETE, "trap"},
    {Q::DAILY_QUEUE_UPDATE, Q::DAILY_QUEUE_COMPLETE, "alliance"},
    {Q::DAILY_QUEUE_UPDATE, Q::DAILY_QUEUE_COMPLETE, "daily"},
    {Q::TREAT_QUEUE_UPDATE, Q::TREAT_QUEUE_COMPLETE, "cure"},
    {Q::PLUNDER_QUEUE_UPDATE, Q::PLUNDER_QUEUE_COMPLETE},
    {Q::WATCH_QUEUE_UPDATE, Q::WATCH_QUEUE_COMPLETE},
    {Q::CRAFT_QUEUE_UPDATE, Q::CRAFT_QUEUE_COMPLETE, "stuff"},
    {Q::DEFENCE_QUEUE_UPDATE, Q::DEFENCE_QUEUE_COMPLETE},
    {Q::DAILY_QUEUE_UPDATE, Q::DAILY_QUEUE_COMPLETE, "vip"},
    {Q::RALLY_QUEUE_UPDATE, Q::RALLY_QUEUE_COMPLETE},
    {Q::GARBAGE_QUEUE_UPDATE, Q::GARBAGE_QUEUE_COMPLETE, "garbage"},
    {Q::HERO_STAMINA_QUEUE_UPDATE, Q::HERO_STAMINA_QUEUE_COMPLETE},
};

const Kind& kindOf(int type) { return kinds[type > 0 && type < static_cast<int>(std::size(kinds)) ? type : 0]; }

/// The first job of a type for which `test` holds.
template <class Queues, class Test> auto find(Queues& queues, int type, Test test)
{
    return std::find_if(queues.begin(), queues.end(), [&](const auto& queue) { return queue->type() == type && test(*queue); });
}

auto hasId(const Value& id)
{
    return [&id](const QueueData& queue) { return queue.data && queue.data->id.equals(id); };
}

bool any(const QueueData&) { return true; }

} // namespace

QueueManager::QueueManager() { TimeCounter::getInstance().attach(this); }

void QueueManager::reset()
{
    March::armyDic.clear();
    queues_.clear();
    changed();
}

void QueueManager::setQueues(const Queues& addQueue, int type)
{
    std::erase_if(queues_, [type](const Ref<QueueData>& queue) { return queue->type() == type; });
    for (const Ref<QueueData>& queue : addQueue) {
        const auto held = find(queues_, queue->type(), any);
        if (held != queues_.end())
            *held = queue;
        else
            queues_.push_back(queue);
        received(queue);
    }
    sortAndTick();
}

void QueueManager::setMultiQueues(const Ref<QueueData>& queueData, int type)
{
    if (!queueData)
        return;
    const Value id = queueData->data ? queueData->data->id : Value();
    const auto held = find(queues_, type, hasId(id));
    if (held != queues_.end())
        *held = queueData;
    else
        queues_.push_back(queueData);
    received(queueData);
    sortAndTick();
}

/// A job may be over when the server tells of it.
void QueueManager::received(const Ref<QueueData>& queue)
{
    if (queue->state == 2 || (queue->state == 1 && queue->eTime() <= 0)) {
        const Ref<BaseQueueSubData> data = queue->data;
        deleteQueueById(queue->type(), data ? data->id : Value());
        if (data)
            data->complete();
    }
    queue->refreshRemainTime();
}

void QueueManager::sortAndTick()
{
    std::stable_sort(queues_.begin(), queues_.end(), [](const auto& a, const auto& b) { return a->type() < b->type(); });
    changed();
    updateTime();
}

void QueueManager::deleteAllQueueByType(int type)
{
    std::erase_if(queues_, [type](const Ref<QueueData>& queue) { return queue->type() == type; });
    changed();
}

void QueueManager::deleteQueueById(int type, const Value& id)
{
    const auto held = find(queues_, type, hasId(id));
    if (held != queues_.end())
        queues_.erase(held);
    changed();
}

QueueManager::Queues QueueManager::getQueues(int queueType) const
{
    Queues found;
    std::copy_if(queues_.begin(), queues_.end(), std::back_inserter(found),
                 [queueType](const Ref<QueueData>& queue) { return queue->type() == queueType; });
    return found;
}

Ref<QueueData> QueueManager::getQueue(int queueType, const Value& id) const
{
    const auto held = find(queues_, queueType, hasId(id));
    return held != queues_.end() ? *held : Ref<QueueData>();
}

Ref<QueueData> QueueManager::getFirst(int queueType) const
{
    const auto held = find(queues_, queueType, any);
    return held != queues_.end() ? *held : Ref<QueueData>();
}

Ref<QueueData> QueueManager::getRunning(int queueType, const Value& id) const
{
    return queueType == QueueType::ARMY ? getQueue(queueType, id) : getFirst(queueType);
}

void QueueManager::updateTime()
{
    if (queues_.empty())
        return;
    // Listeners may change the list: the walk keeps to the jobs that were there, as long as they are held.
    const Queues fixed = queues_;
    for (auto queue = fixed.rbegin(); queue != fixed.rend(); ++queue)
        if (holds(*queue))
            tick(*queue);
    dispatchWith(ALL_QUEUE_UPDATE, list());
}

void QueueManager::tick(const Ref<QueueData>& queue)
{
    queue->refreshRemainTime();
    const Kind& kind = kindOf(queue->type());
    if (queue->remainTime() > 0) {
        if (kind.update)
            dispatchWith(kind.update, queue);
        return;
    }
    // A listener may set off another tick, which would find the job at its end again.
    if (std::find(ending_.begin(), ending_.end(), queue.get()) != ending_.end())
        return;
    ending_.push_back(queue);
    if (kind.complete)
        dispatchWith(kind.complete, queue);
    if (queue->state == 1 && holds(queue)) {
        if (queue->data)
            queue->data->complete();
        std::erase(queues_, queue);
    }
    std::erase(ending_, queue.get());
    changed();
}

bool QueueManager::holds(const QueueData* queue) const
{
    return std::find(queues_.begin(), queues_.end(), queue) != queues_.end();
}

void QueueManager::changed() { dispatchWith(ALL_QUEUE_CHANGE, list()); }

Value QueueManager::list() const
{
    Value all = Value::list();
    for (const Ref<QueueData>& queue : queues_)
        all.push(queue);
    return all;
}

void QueueManager::openSpeedUpScreen(const Value& properties, const std::string& returnScreenId)
{
    _sceneManager.navManager->showScreen(screen<SpeedUpScreen>(), UIType::SPEDD_UP_ITEM_SCREEN,
                                         {{"complete", NavManager::backTo(returnScreenId)}}, properties);
}

std::string QueueManager::getStrByQueueType(const QueueData& queuedata)
{
    const Value id = queuedata.data ? queuedata.data->id : Value();
    if (queuedata.type() == QueueType::ARMY)
        return id.toText();
    const char* prefix = kindOf(queuedata.type()).prefix;
    if (!prefix)
        return "_";
    const QueueBuildSubData* building = queuedata.building();
    return std::string(prefix) + "_" + (building ? std::to_string(building->pos) : id.toText());
}

} // namespace game
