#pragma once

#include "client/game/city/BuildingGrid.h"

namespace game {

/// A plot while buildings are moved.
class MGrid : public BuildingGrid {
public:
    using BuildingGrid::BuildingGrid;

    /// Says so when its flash is over. While another plot flashes the tap is lost.
    void accurateTouchEvent() override;

protected:
    Ref<BuildingLevel> createLevel(const BuildingData& data) const override;
};

} // namespace game
