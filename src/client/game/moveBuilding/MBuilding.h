#pragma once

#include "client/game/city/BaseBuilding.h"

namespace game {

/// What stands on a plot while buildings are moved.
class MBuilding : public BaseBuilding {
public:
    using BaseBuilding::BaseBuilding;

protected:
    Ref<BuildingView> createView() override;
};

} // namespace game
