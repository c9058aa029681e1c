#include "client/Manager/BodyLabManager.h"

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/city/BuildingID.h"
#include "client/game/login/AccountData.h"
#include "runtime/core/Loop.h"

namespace game {

static std::string currentPlayer() { return App::accountData->uid + "@" + App::accountData->serverName; }

void BodyLabManager::reset()
{
    if (player_ == currentPlayer())
        return;
    isActivie = false;
    remainTime = 0; // the next beat leaves the clock
}

void BodyLabManager::initBuff(int time)
{
    player_ = currentPlayer();
    isActivie = true;
    eTime_ = time;
    startTime_ = static_cast<double>(Loop::get().now());
    remainTime = eTime_ * 1000;
    TimeCounter::getInstance().attach(this);
}

double BodyLabManager::getBodyLabBuff() const
{
    return isActivie ? _sceneManager.buildingManager->getEffectOf(BuildingID::rentishiyanshi, 4) : 0;
}

void BodyLabManager::updateTime()
{
    if (remainTime <= 0) {
        TimeCounter::getInstance().detach(this);
        isActivie = false;
        return;
    }
    remainTime = eTime_ * 1000 - (static_cast<double>(Loop::get().now()) - startTime_);
    dispatchWith(KILLBUFF_TIME_UPDATE);
}

} // namespace game
