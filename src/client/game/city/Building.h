#pragma once

#include "client/game/city/BaseBuilding.h"

namespace game {

/// What stands on a plot of the city.
class Building : public BaseBuilding {
public:
    using BaseBuilding::BaseBuilding;
};

} // namespace game
