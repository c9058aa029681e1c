#pragma once

#include "client/game/city/BuildingLevel.h"

namespace game {

/// The level badge while buildings are moved.
class MLevel : public BuildingLevel {
public:
    using BuildingLevel::BuildingLevel;
};

} // namespace game
