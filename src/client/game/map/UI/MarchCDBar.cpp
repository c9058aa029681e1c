/*
 * Ties a progress bar to one queue entry: it listens to the named queue manager event from
 * entering the stage until leaving it, and redraws bar and text from the entry.
 */
#include "client/game/map/UI/MarchCDBar.h"

#include <cmath>

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/utils/Utils.h"

namespace game {

void MarchCDBar::enteredStage()
{
    LabelBar::enteredStage();
    SceneManager::getInstance().queueManager->on(event_, this, &MarchCDBar::refresh);
    refresh();
}

void MarchCDBar::leftStage()
{
    LabelBar::leftStage();
    SceneManager::getInstance().queueManager->off(event_, this, &MarchCDBar::refresh);
}

void MarchCDBar::refresh()
{
    // A job without a duration shows a full bar.
    setProgress(queue_->totalTime > 0 ? queue_->progress() / 100 : 1);
    setText(text());
}

std::string MarchCDBar::text() const
{
    const QueuePlunderSubData* plunder = queue_->plunder();
    if (showsTime_ || !plunder)
        return Utils::Int2Time(queue_->remainTime() / 1000);
    // Clock milliseconds become seconds: 60 s at speed 2 give 120, capped at the total count.
    const double gathered = (TimeSync::now() / 1000 - plunder->sTime) * plunder->speed;
    return Utils::numFormat(std::trunc(std::min(gathered, plunder->totalCount))) + "/" +
           Utils::numFormat(std::trunc(plunder->totalCount));
}

} // namespace game
