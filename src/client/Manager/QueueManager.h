#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"
#include "client/queue/QueueData.h"

namespace game {

/// Every timed job of the player.
class QueueManager : public BaseManager, public ITimeCounter {
public:
    QueueManager();

    void reset() override;
    /// Replaces the jobs of a type; those already over are completed at once.
    void setQueues(const std::vector<Ref<QueueData>>& queues, int type);
    void deleteAllQueueByType(int type);
    const std::vector<Ref<QueueData>>& queues() const { return queues_; }

    void updateTime() override {}

private:
    std::vector<Ref<QueueData>> queues_;
};

} // namespace game
