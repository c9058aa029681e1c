/*
 * A main-screen button whose clip stands still under a countdown while time remains and plays once
 * it has run out. The manager's events drive it: one rewrites the time, the other also switches
 * between the two states. A tap opens the reward pop-up in either state.
 */
#include "client/game/mainUI/OnlineRewardBtn.h"

#include "client/Manager/OnlineRewardManager.h"
#include "client/core/SceneManager.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/online/OnlineRewardPop.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

OnlineRewardManager& manager() { return *SceneManager::getInstance().onlineRewardManager; }

} // namespace

OnlineRewardBtn::OnlineRewardBtn() : AnimatedBtn("onlineReward/or_", 8) {}
void OnlineRewardBtn::made()
{
    AnimatedBtn::made();
    countdown_ = addNew<Container>();
    countdown_->setTouchable(false);
    MapUIUtils::createImage("onlineReward/bg", countdown_)->setY(57);
    time_ = MapUIUtils::createTextField("", countdown_, 70, 0, {.size = 16, .color = 0xFEB92C});
    time_->moveTo(5, 56);
    manager().on(OnlineRewardManager::TIME_UPDATE_EVENT, this, &OnlineRewardBtn::showTime);
    manager().on(OnlineRewardManager::REFRESH_EVENT, this, &OnlineRewardBtn::refresh);
    // The events tell only of later changes, so the state at creation has to be read here.
    refresh();
}

void OnlineRewardBtn::showTime() { time_->setText(Utils::Int2Time(manager().remainTime)); }

void OnlineRewardBtn::refresh()
{
    // Zero or less counts as ready: the countdown is hidden and the clip plays.
    const bool waiting = manager().remainTime > 0;
    countdown_->setVisible(waiting);
    showTime();
    if (waiting)
        clip_->stop();
    else
        clip_->play();
}

void OnlineRewardBtn::trigger()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_09_receiveOnlineRewards);
    PopUpManager::addPopUp(make<OnlineRewardPop>());
}

} // namespace game
