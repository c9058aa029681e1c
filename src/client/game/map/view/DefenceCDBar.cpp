/*
 * Writes the remaining shield time into one text field whenever the queue manager reports a change
 * of the defence queue.
 */
#include "client/game/map/view/DefenceCDBar.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

void DefenceCDBar::made()
{
    time_ = MapUIUtils::createTextField({}, this, 100, 30);
    time_->setOutlined(true);
    time_->moveTo(131, 40);
    SceneManager::getInstance().queueManager->on(QueueManager::DEFENCE_QUEUE_UPDATE, this, &DefenceCDBar::showTime);
}

void DefenceCDBar::showTime(Event& event)
{
    // An event without `QueueData` leaves the last text standing; a `remainTime()` of 65000 goes
    // to the formatter as 65.
    if (const auto* shield = event.data.native<QueueData>())
        time_->setText(Utils::Int2Time(shield->remainTime() / 1000));
}

} // namespace game
