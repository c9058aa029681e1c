#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The selected building.
class BuildingInfoScreen : public BaseScreen {
public:
    BuildingInfoScreen();
};

} // namespace game
