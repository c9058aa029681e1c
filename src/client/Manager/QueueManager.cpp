#include "client/Manager/QueueManager.h"

#include "client/core/TimeCounter.h"

namespace game {

QueueManager::QueueManager()
{
    TimeCounter::getInstance().attach(this);
}

void QueueManager::reset()
{
    queues_.clear();
    dispatchWith("allQueueChange");
}

void QueueManager::setQueues(const std::vector<Ref<QueueData>>& queues, int type)
{
    std::erase_if(queues_, [type](const Ref<QueueData>& queue) { return queue->type() == type; });
    for (const Ref<QueueData>& queue : queues)
        if (queue->eTime() > 0 && queue->state != 2)
            queues_.push_back(queue);
    dispatchWith("allQueueChange");
}

void QueueManager::deleteAllQueueByType(int type)
{
    std::erase_if(queues_, [type](const Ref<QueueData>& queue) { return queue->type() == type; });
    dispatchWith("allQueueChange");
}

} // namespace game
