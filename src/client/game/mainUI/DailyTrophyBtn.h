#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// The daily draw.
class DailyTrophyBtn : public AnimatedBtn {
public:
    DailyTrophyBtn() : AnimatedBtn("dailyTrophy/ani_", 8) {}
};

} // namespace game
