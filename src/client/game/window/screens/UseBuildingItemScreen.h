#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// Items that a building asks for.
class UseBuildingItemScreen : public BaseScreen {
public:
    UseBuildingItemScreen();
};

} // namespace game
