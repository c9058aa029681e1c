#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// The daily sign-in. It moves until the player has signed.
class AttendanceBtn : public AnimatedBtn {
public:
    AttendanceBtn() : AnimatedBtn("daily/daily_", 8) {}

protected:
    void made() override;
    void trigger() override;

private:
    void showState();
};

} // namespace game
