/*
 * Shows how far one job is and the time it has left, brought up to date at each ALL_QUEUE_UPDATE.
 */
#include "client/queue/SpeedUpBar.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/Utils.h"

namespace game {

void SpeedUpBar::made()
{
    LabelBar::made();
    SceneManager::getInstance().queueManager->on(QueueManager::ALL_QUEUE_UPDATE, this, &SpeedUpBar::update);
}

void SpeedUpBar::update()
{
    // Looks the job up anew by type and id, so a replaced `QueueData` is followed too. Once it no
    // longer runs, the bar keeps its last state.
    const Ref<QueueData> job = SceneManager::getInstance().queueManager->getRunning(
        queueData_->type(), queueData_->data ? queueData_->data->id : Value());
    if (!job)
        return;
    // From 0 to 100 down to 0 to 1: 75 gives 0.75.
    setProgress(job->progress() / 100);
    setText(Utils::Int2Time(job->remainTime() / 1000));
}

} // namespace game
