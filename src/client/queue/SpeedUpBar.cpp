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
    const QueueManager& queues = *SceneManager::getInstance().queueManager;
    const int type = queueData_->type();
    const Ref<QueueData> job = type == QueueType::ARMY ? queues.getQueue(type, queueData_->data->id) : queues.getFirst(type);
    if (!job)
        return;
    setProgress(job->progress() / 100);
    setText(Utils::Int2Time(job->remainTime() / 1000));
}

} // namespace game
