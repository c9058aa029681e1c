/*
 * Runs the countdown of a single timed bonus: initBuff notes length and start and joins the time
 * counter, and each beat derives the rest from the clock, so late beats add no error.
 */
#include "client/Manager/BodyLabManager.h"

#include "client/Manager/NetManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "runtime/core/Loop.h"

namespace game {

BodyLabManager::BodyLabManager()
{
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this, &BodyLabManager::forgetPlayer);
}

void BodyLabManager::forgetPlayer()
{
    isActivie = false;
    remainTime = 0; // the next beat leaves the clock
}

void BodyLabManager::initBuff(int time)
{
    isActivie = true;
    eTime_ = time;
    startTime_ = static_cast<double>(Loop::get().now());
    remainTime = eTime_ * 1000;
    TimeCounter::getInstance().attach(this);
}

double BodyLabManager::getBodyLabBuff() const { return rules::sharesOf(PlayerFigures(), rules::Bonus::MarchSpeed).bodyLab; }

void BodyLabManager::updateTime()
{
    // Looks at the value of the beat before. The beat that reaches zero still sends its event, and
    // the next one ends the bonus and leaves the counter without an event.
    if (remainTime <= 0) {
        TimeCounter::getInstance().detach(this);
        isActivie = false;
        return;
    }
    remainTime = eTime_ * 1000 - (static_cast<double>(Loop::get().now()) - startTime_);
    dispatchWith(KILLBUFF_TIME_UPDATE);
}

} // namespace game
