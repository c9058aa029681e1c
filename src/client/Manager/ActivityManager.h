#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// Timed events of the player and of the alliance.
class ActivityManager : public BaseManager {};

} // namespace game
