#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The wars of the alliance.
class WarScreen : public BaseScreen {
public:
    WarScreen();

protected:
    void assetsLoaded() override;
};

} // namespace game
