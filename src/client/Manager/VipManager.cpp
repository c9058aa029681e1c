/*
 * Counts down the VIP time and grants table bonuses only while it runs. setVipRemainTime notes the
 * seconds and the loop time at which they were set, and each tick derives the rest from these two,
 * so irregular ticks add no error. At the end it detaches, tells the listeners and closes the
 * explore screen.
 */
#include "client/Manager/VipManager.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/ExploreManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/gameData/RoleData.h"
#include "client/vo/record/Records.h"
#include "rules/Limits.h"
#include "runtime/core/Loop.h"

namespace game {

class VipScreen;

void VipManager::reset()
{
    TimeCounter::getInstance().detach(this);
    startTime_ = freshRemainTime = 0;
    vipRemainTime_ = 0;
    isActive = false;
}

void VipManager::setVipRemainTime(std::uint32_t seconds)
{
    isActive = seconds > 0;
    dispatchWith(VIP_STATE_CHANGE, isActive);
    vipRemainTime_ = seconds;
    startTime_ = static_cast<double>(Loop::get().now());
    TimeCounter::getInstance().attach(this);
    // Publishes the time without waiting for a tick. It must follow attach: with 0 seconds this
    // call already detaches again.
    updateTime();
}

void VipManager::updateTime()
{
    // 10 seconds set at 5000 and read at 8000 leave 10000 - 3000 = 7000 milliseconds.
    const double left = vipRemainTime_ * 1000.0 - (static_cast<double>(Loop::get().now()) - startTime_);
    freshRemainTime = std::max(left, 0.0);
    if (left <= 0) {
        TimeCounter::getInstance().detach(this);
        isActive = false;
        dispatchWith(VIP_STATE_CHANGE, false);
        SceneManager::getInstance().exploreManager->closeExploreScreen();
    }
    dispatchWith(VIP_TIME_UPDATE);
}

void VipManager::openVipScreen()
{
    _sceneManager.navManager->initNavigator({{screen<VipScreen>(), true, {{"complete", NavManager::closeNav}}}});
}

int VipManager::getBuildingFreeTime() const { return rules::freeSeconds(PlayerFigures()); }

double VipManager::getResourceAddition(const std::string& type) const
{
    const double share = isActive ? RVip::get(RoleData::vipLevel).column(type).toNumber() : 0;
    return std::isnan(share) ? 0 : share; // the table has no row for level 0
}

} // namespace game
