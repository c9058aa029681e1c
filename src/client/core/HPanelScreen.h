#pragma once

#include "client/core/AssetScreen.h"
#include "client/core/ScreenClass.h"

namespace game {

/// A screen with a header.
class HPanelScreen : public AssetScreen<PanelScreen> {
public:
    using AssetScreen::AssetScreen;
};

} // namespace game
