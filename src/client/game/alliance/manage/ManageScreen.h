#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// What a member may do to the alliance, depending on the rank.
class ManageScreen : public BaseScreen {
public:
    ManageScreen();

protected:
    void assetsLoaded() override;
};

} // namespace game
