/*
 * Shows the clearing job's remaining time if its id equals this bar's position, otherwise an empty
 * bar with the full duration; both queue events run the same redraw.
 */
#include "client/game/garbageUI/GarbageCDSBar.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/Utils.h"

namespace game {

void GarbageCDSBar::made()
{
    LabelBar::made();
    QueueManager& queues = *SceneManager::getInstance().queueManager;
    queues.on(QueueManager::ALL_QUEUE_CHANGE, this, &GarbageCDSBar::update);
    queues.on(QueueManager::GARBAGE_QUEUE_UPDATE, this, &GarbageCDSBar::update);
    update();
}

void GarbageCDSBar::update()
{
    const Ref<QueueData> job = SceneManager::getInstance().queueManager->getFirst(QueueType::GARBAGE);
    const bool here = job && job->data->id.equals(pos_);
    setProgress(here ? job->progress() / 100 : 0);
    // The job counts in milliseconds, totalTime_ in seconds: 90000 left is shown as 90 seconds.
    setText(Utils::Int2Time(here ? job->remainTime() * 0.001 : totalTime_));
}

} // namespace game
