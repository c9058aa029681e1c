#pragma once

#include "client/game/city/BuildingLevel.h"

namespace game {

/// The level badge while buildings are moved.
class MLevel : public BuildingLevel {
public:
    explicit MLevel(const BuildingData& data);
};

} // namespace game
