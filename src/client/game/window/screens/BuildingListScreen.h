#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// What can be built on the selected empty plot.
class BuildingListScreen : public BaseScreen {
public:
    BuildingListScreen();
};

} // namespace game
