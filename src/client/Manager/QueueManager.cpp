/*
 * Keeps the timed jobs in three views that have to change together: a vector sorted by type and
 * ticket, the same jobs as a `Value` list for events, and a map by type and id. Jobs from the
 * server come in through `setQueues` or `setMultiQueues`, which add or replace them and complete
 * those that are over. After that `updateTime` ticks the held jobs, and each tick sends either the
 * update event of the job's kind or its complete event. Listeners may call back into the manager
 * meanwhile, so walks use copies and check that a job is still held.
 */
#include "client/Manager/QueueManager.h"

#include <algorithm>
#include <type_traits>

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/map/UI/March.h"
#include "runtime/core/Shift.h"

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

// The index is the job's type, so the rows must stay in the order of the `QueueType` numbers. Row
// 0 has no names: a job that falls to it is still counted down, but sends no event of its own.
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

// Types outside 1 to 17 share row 0, which also keeps the index within the table.
const Kind& kindOf(int type) { return kinds[type > 0 && type < static_cast<int>(std::size(kinds)) ? type : 0]; }

/// One text for all ids that are the same to the server: 12 and "12", but not nothing and "".
std::string jobKey(int type, const Value& id) { return std::to_string(type) + (id.isNull() ? "" : ":" + id.toText()); }

} // namespace

QueueManager::QueueManager() { TimeCounter::getInstance().attach(this); }

void QueueManager::reset()
{
    March::armyDic.clear();
    // `lastTicket_` and `ending_` stay as they are: tickets only have to rise, and a tick that is
    // under way takes its own entry out.
    queues_.clear();
    byId_.clear();
    list_ = Value::list();
    changed();
}

// The jobs stand by type, and within it as they came.

std::pair<std::size_t, std::size_t> QueueManager::rangeOf(int type) const
{
    // `lower_bound` passes the type on the right and `upper_bound` on the left, so one comparison
    // serves both. With types 1, 1, 4, 7 the range of 4 is 2 to 3; that of 5 is empty at 3, which
    // is where its first job belongs.
    const auto less = [](const auto& a, const auto& b) {
        if constexpr (std::is_same_v<std::decay_t<decltype(a)>, int>)
            return a < b->type();
        else
            return a->type() < b;
    };
    const auto first = std::lower_bound(queues_.begin(), queues_.end(), type, less);
    const auto last = std::upper_bound(first, queues_.end(), type, less);
    return {first - queues_.begin(), last - queues_.begin()};
}

/// The number of jobs when it isn't held.
std::size_t QueueManager::placeOf(const QueueData* queue) const
{
    const auto before = [](const Ref<QueueData>& held, const QueueData* other) {
        return std::pair(held->type(), held->place_.ticket) < std::pair(other->type(), other->place_.ticket);
    };
    // The search only finds where the ticket would stand. A replaced job still has the ticket that
    // its successor took over, so the pointer must be compared as well.
    const auto found = std::lower_bound(queues_.begin(), queues_.end(), queue, before);
    return found != queues_.end() && found->get() == queue ? found - queues_.begin() : queues_.size();
}

void QueueManager::add(const Ref<QueueData>& queue)
{
    // Has to come before the new ticket, because a job that is already held is found by its old
    // one, and before `rangeOf`, because a removal shifts the places.
    remove(queue);
    const std::size_t place = rangeOf(queue->type()).second;
    // The highest ticket goes to the end of its type, which keeps the vector sorted. A job without
    // data gets an empty key and no entry in `byId_`, so it can be found by type only.
    queue->place_ = {++lastTicket_, queue->data ? jobKey(queue->type(), queue->data->id) : ""};
    if (queue->data)
        byId_[queue->place_.key] = queue;
    insertAt(queues_, place, queue);
    list_.insertAt(place, queue);
}

/// Puts a job where another of its type was.
void QueueManager::replace(QueueData* old, const Ref<QueueData>& queue)
{
    if (old == queue.get())
        return;
    // `old` must be held and of the same type: its place is used unchecked, and the ticket that is
    // handed on is only in order within that type. The caller also has to keep a reference to
    // `old`, since the containers let go of it here.
    const std::size_t place = placeOf(old);
    // Before the new entry is made, as both jobs often have the same key and the new entry would
    // be erased.
    byId_.erase(old->place_.key);
    queue->place_ = {old->place_.ticket, queue->data ? jobKey(queue->type(), queue->data->id) : ""};
    if (queue->data)
        byId_[queue->place_.key] = queue;
    list_.setAt(place, queue);
    queues_[place] = queue;
}

void QueueManager::remove(QueueData* queue)
{
    const std::size_t place = placeOf(queue);
    if (place == queues_.size())
        return;
    // The containers may own the last references; without this one the job, and the key that is
    // being read, could vanish halfway.
    const Ref<QueueData> hold(queue);
    byId_.erase(queue->place_.key);
    takeAt(queues_, place);
    list_.removeAt(place);
}

void QueueManager::removeAll(int type)
{
    // `getQueues` returns a copy, so removing jobs doesn't disturb the walk.
    for (const Ref<QueueData>& queue : getQueues(type))
        remove(queue);
}

void QueueManager::setQueues(const Queues& addQueue, int type)
{
    removeAll(type);
    for (const Ref<QueueData>& queue : addQueue) {
        // The kind was emptied above, so a job found here usually came earlier in this same list:
        // of two running build jobs the second takes the place of the first.
        if (const Ref<QueueData> held = getFirst(queue->type()))
            replace(held, queue);
        else
            add(queue);
        received(queue);
    }
    changed();
    updateTime();
}

void QueueManager::setMultiQueues(const Ref<QueueData>& queueData, int type)
{
    if (!queueData)
        return;
    const Ref<QueueData> held = getQueue(type, queueData->data ? queueData->data->id : Value());
    // `type` only serves the lookup. A job of another type can't take the held one's place, as it
    // would break the order that the binary searches rely on.
    if (held && held->type() == queueData->type())
        replace(held, queueData);
    else
        add(queueData);
    received(queueData);
    changed();
    // The others have had their tick within this second: thousands of marches may come one by one.
    if (holds(queueData))
        tick(queueData);
    if (!queues_.empty())
        dispatchWith(ALL_QUEUE_UPDATE, list_);
}

/// A job may be over when the server tells of it.
void QueueManager::received(const Ref<QueueData>& queue)
{
    // Here the job leaves the list before its data completes, and the complete event of its kind
    // isn't sent; `tick` sends the event and completes the data while the job is still held.
    if (queue->state == 2 || (queue->state == 1 && queue->eTime() <= 0)) {
        const Ref<BaseQueueSubData> data = queue->data;
        deleteQueueById(queue->type(), data ? data->id : Value());
        if (data)
            data->complete();
    }
    queue->refreshRemainTime();
}

void QueueManager::deleteAllQueueByType(int type)
{
    removeAll(type);
    changed();
}

void QueueManager::deleteQueueById(int type, const Value& id)
{
    if (const Ref<QueueData> held = getQueue(type, id))
        remove(held);
    changed();
}

QueueManager::Queues QueueManager::getQueues(int queueType) const
{
    const auto [first, last] = rangeOf(queueType);
    return {queues_.begin() + static_cast<std::ptrdiff_t>(first), queues_.begin() + static_cast<std::ptrdiff_t>(last)};
}

Ref<QueueData> QueueManager::getQueue(int queueType, const Value& id) const
{
    const auto held = byId_.find(jobKey(queueType, id));
    return held != byId_.end() ? held->second : Ref<QueueData>();
}

Ref<QueueData> QueueManager::getFirst(int queueType) const
{
    const auto [first, last] = rangeOf(queueType);
    return first != last ? queues_[first] : Ref<QueueData>();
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
    // Also sent when the ticks have just ended the last job, so listeners get the empty list once
    // before the early return above silences the following seconds.
    dispatchWith(ALL_QUEUE_UPDATE, list_);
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
    // The event's listeners may have removed or replaced the job, and then its data mustn't be
    // completed here. A job in a state other than 1 stays held.
    if (queue->state == 1 && holds(queue)) {
        if (queue->data)
            queue->data->complete();
        remove(queue);
    }
    // Only after the removal, so that ticks set off by `complete()` still find the job marked and
    // return.
    std::erase(ending_, queue.get());
    changed();
}

void QueueManager::changed() { dispatchWith(ALL_QUEUE_CHANGE, list_); }

void QueueManager::openSpeedUpScreen(const Value& properties, const std::string& returnScreenId)
{
    _sceneManager.navManager->showScreen(screen<SpeedUpScreen>(), {{"complete", NavManager::backTo(returnScreenId)}}, properties);
}

std::string QueueManager::getStrByQueueType(const QueueData& queuedata)
{
    const Value id = queuedata.data ? queuedata.data->id : Value();
    if (queuedata.type() == QueueType::ARMY)
        return id.toText();
    const char* prefix = kindOf(queuedata.type()).prefix;
    if (!prefix)
        return "_";
    // A build job on plot 12 gives "build_12", and a job without building data, such as research
    // with id 5, gives "tech_5".
    const QueueBuildSubData* building = queuedata.building();
    return std::string(prefix) + "_" + (building ? std::to_string(building->pos) : id.toText());
}

} // namespace game
