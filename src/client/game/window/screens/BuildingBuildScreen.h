#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// What a level of the selected building needs and gives.
class BuildingBuildScreen : public BaseScreen {
public:
    BuildingBuildScreen();
};

} // namespace game
