#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// What stands on a plot: a building or an obstacle. The city, its copy and the windows share it.
class BuildingData : public Object {
public:
    std::int32_t id = 0; ///< a `BuildingID`, or a row of `garbage`
    std::int32_t pos = 0;
    std::int32_t lv = 0;      ///< 0 while it is built for the first time
    std::int32_t toLeveL = 0; ///< target of the running job; -1 after a cancelled one
    std::int32_t cityID = 0;  ///< 1 inside the walls, 2 outside
    std::int32_t state = 0;   ///< a `BuildingState` or a `GarbageState`
    bool isBuilding = false;
};

} // namespace game
