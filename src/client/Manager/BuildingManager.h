#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The city's buildings and obstacles.
class BuildingManager : public BaseManager {
public:
    int clickPos = -1; ///< selected plot
    int clickCityId = -1;
    int clickBuildingId = -1;

    void reset() override { clickPos = clickCityId = clickBuildingId = -1; }
};

} // namespace game
