#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// Items that give a resource.
class BuyResourceScreen : public BaseScreen {
public:
    BuyResourceScreen();
};

} // namespace game
