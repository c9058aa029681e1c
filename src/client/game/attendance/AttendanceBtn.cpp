/*
 * Plays the button's animation until RoleManager reports that the player has signed in, and opens
 * AttendancePop on a tap once the sign-in data is there.
 */
#include "client/game/attendance/AttendanceBtn.h"

#include "client/Manager/RoleManager.h"
#include "client/game/attendance/AttendancePop.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Image.h"

namespace game {

void AttendanceBtn::made()
{
    AnimatedBtn::made();
    clip_->setFrameDuration(0, 1);
    RoleManager::instance->on(RoleManager::ATTENDANCE_CHANGE, this, &AttendanceBtn::showState);
    // The player may have signed before this button was made, with no event to follow.
    showState();
}

void AttendanceBtn::showState()
{
    if (RoleManager::instance->attndanceInfo["isSign"].toInt() == 1)
        clip_->stop();
}

void AttendanceBtn::trigger()
{
    if (!RoleManager::instance->attndanceInfo.isNull()) // it comes with the login
        PopUpManager::addPopUp(make<AttendancePop>());
}

} // namespace game
