#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// Seen while troops march on the player.
class WarningBtn : public AnimatedBtn {
public:
    WarningBtn() : AnimatedBtn("alarm/alarm_", 8) { setVisible(false); }
};

} // namespace game
