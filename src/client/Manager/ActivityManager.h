#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/game/activity/ActivityData.h"

namespace game {

/// Timed events of the player and of the alliance.
class ActivityManager : public BaseManager {
public:
    std::vector<Ref<ActivityData>> activitys; ///< those that run

    void reset() override { activitys.clear(); }
    void openActivityWindow();
};

} // namespace game
