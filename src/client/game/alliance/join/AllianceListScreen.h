#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// All alliances, for members of one.
class AllianceListScreen : public BaseScreen {
public:
    AllianceListScreen();

protected:
    void assetsLoaded() override;
};

} // namespace game
