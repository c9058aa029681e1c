#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// What shortens a timed job.
class SpeedUpScreen : public BaseScreen {
public:
    SpeedUpScreen();
};

} // namespace game
