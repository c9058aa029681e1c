#pragma once

#include "client/core/AssetScreen.h"
#include "client/core/ScreenClass.h"

namespace game {

/// A screen without a header.
class HScreen : public AssetScreen<Screen> {
public:
    using AssetScreen::AssetScreen;

    void onBackButton();
};

} // namespace game
