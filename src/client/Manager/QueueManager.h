#pragma once

#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"
#include "client/queue/QueueData.h"
#include "client/queue/QueueType.h"

namespace game {

/// Every timed job of the player. It counts them down once a second and completes those that are over.
///
/// Of most kinds there is one job at a time: `setQueues` takes the kind's whole list. Marches, gathering,
/// incoming marches, rallies and stamina come one by one and are known by their id: `setMultiQueues`.
class QueueManager : public BaseManager, public ITimeCounter {
public:
    // With all jobs, as a list.
    static constexpr const char* ALL_QUEUE_CHANGE = "allQueueChange"; ///< jobs came or went
    static constexpr const char* ALL_QUEUE_UPDATE = "AllQueueUpdate"; ///< a second went by
    // With the job, which is still held.
    static constexpr const char* BUILD_QUEUE_UPDATE = "buildQueueUpdate";
    static constexpr const char* BUILD_QUEUE_COMPLETE = "buildQueueComplete";
    static constexpr const char* TECH_QUEUE_UPDATE = "techQueueUpdate";
    static constexpr const char* TECH_QUEUE_COMPLETE = "techQueueComplete";
    static constexpr const char* BULLET_QUEUE_UPDATE = "bulletQueueUpdate";
    static constexpr const char* BULLET_QUEUE_COMPLETE = "bulletQueueComplete";
    static constexpr const char* ARMY_QUEUE_UPDATE = "armyQueueUpdate";
    static constexpr const char* ARMY_QUEUE_COMPLETE = "armyQueueComplete";
    static constexpr const char* SCOUT_QUEUE_UPDATE = "scoutQueueUpdate";
    static constexpr const char* SCOUT_QUEUE_COMPLETE = "scoutQueueComplete";
    static constexpr const char* TRAP_QUEUE_UPDATE = "trapQueueUpdate";
    static constexpr const char* TRAP_QUEUE_COMPLETE = "trapQueueComplete";
    static constexpr const char* DAILY_QUEUE_UPDATE = "dailyQueueUpdate"; ///< of all timed quests
    static constexpr const char* DAILY_QUEUE_COMPLETE = "dailyQueueComplete";
    static constexpr const char* TREAT_QUEUE_UPDATE = "treatQueueUpdate";
    static constexpr const char* TREAT_QUEUE_COMPLETE = "treatQueueComplete";
    static constexpr const char* PLUNDER_QUEUE_UPDATE = "plunderQueueUpdate";
    static constexpr const char* PLUNDER_QUEUE_COMPLETE = "plunderQueueComplete";
    static constexpr const char* WATCH_QUEUE_UPDATE = "watchQueueUpdate";
    static constexpr const char* WATCH_QUEUE_COMPLETE = "watchQueueComplete";
    static constexpr const char* CRAFT_QUEUE_UPDATE = "decomposeQueueUpdate";
    static constexpr const char* CRAFT_QUEUE_COMPLETE = "decomposeQueueComplete";
    static constexpr const char* DEFENCE_QUEUE_UPDATE = "defenceQueueUpdate";
    static constexpr const char* DEFENCE_QUEUE_COMPLETE = "defenceQueueComplete";
    static constexpr const char* RALLY_QUEUE_UPDATE = "rallyQueueUpdate";
    static constexpr const char* RALLY_QUEUE_COMPLETE = "rallyQueueComplete";
    static constexpr const char* GARBAGE_QUEUE_UPDATE = "garbageQueueUpdate";
    static constexpr const char* GARBAGE_QUEUE_COMPLETE = "garbageQueueComplete";
    static constexpr const char* HERO_STAMINA_QUEUE_UPDATE = "heroStaminaQueueUpdate";
    static constexpr const char* HERO_STAMINA_QUEUE_COMPLETE = "heroStaminaQueueComplete";

    using Queues = std::vector<Ref<QueueData>>;

    QueueManager();
    /// Forgets all jobs and camps; none is completed.
    void reset() override;

    /// Replaces the jobs of a kind. One that is over already is completed at once and not held.
    void setQueues(const Queues& addQueue, int type);
    /// Adds one job, or replaces the one of its kind and id.
    void setMultiQueues(const Ref<QueueData>& queueData, int type);
    void deleteAllQueueByType(int type);
    void deleteQueueById(int type, const Value& id);

    const Queues& queues() const { return queues_; } ///< by ascending type
    Queues getQueues(int queueType) const;
    Ref<QueueData> getQueue(int queueType, const Value& id) const; ///< null when there is none
    /// The job as it is held now: the march of an id, of any other kind the one that runs.
    Ref<QueueData> getRunning(int queueType, const Value& id) const;
    Ref<QueueData> getFirst(int queueType) const; ///< null when there is none

    /// `properties`: `queueData`, and `closeAllScreenWhenComplete` if all screens shall close at the job's
    /// end. Leads back to `returnScreenId`, or closes all.
    void openSpeedUpScreen(const Value& properties, const std::string& returnScreenId = {});
    /// How requests for speed-up items name a job.
    static std::string getStrByQueueType(const QueueData& queuedata);

    void updateTime() override;

private:
    std::pair<std::size_t, std::size_t> rangeOf(int type) const;
    std::size_t placeOf(const QueueData* queue) const;
    bool holds(const QueueData* queue) const { return placeOf(queue) < queues_.size(); }
    void add(const Ref<QueueData>& queue);
    void replace(QueueData* old, const Ref<QueueData>& queue);
    void remove(QueueData* queue);
    void removeAll(int type);

    void received(const Ref<QueueData>& queue);
    void changed();
    void tick(const Ref<QueueData>& queue);

    Queues queues_;
    Value list_ = Value::list(); ///< the same, for events
    std::unordered_map<std::string, Ref<QueueData>> byId_;
    std::uint64_t lastTicket_ = 0;
    std::vector<const QueueData*> ending_; ///< whose end is being announced
};

} // namespace game
