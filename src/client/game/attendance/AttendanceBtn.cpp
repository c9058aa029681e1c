#include "client/game/attendance/AttendanceBtn.h"

#include "client/Manager/RoleManager.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "runtime/display/Image.h"

namespace game {

void AttendanceBtn::made()
{
    AnimatedBtn::made();
    clip_->setFrameDuration(0, 1);
    if (RoleManager::instance->attndanceInfo["isSign"].toInt() == 1)
        stop();
}

void AttendanceBtn::stop() { clip_->stop(); }

void AttendanceBtn::trigger() { ClosedScreen::tell(); }

} // namespace game
