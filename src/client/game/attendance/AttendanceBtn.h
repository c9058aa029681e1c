#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// The daily sign-in. It moves until the player has signed.
class AttendanceBtn : public AnimatedBtn {
public:
    AttendanceBtn() : AnimatedBtn("daily/daily_", 8) {}
    void stop();

protected:
    void made() override;
    void trigger() override;
};

} // namespace game
