#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The menu of what has no button of its own on the HUD.
class MoreScreen : public BaseScreen {
public:
    MoreScreen();

protected:
    void assetsLoaded() override;

private:
    struct Tile;
    static const Tile kTiles[];

    static void onTile(const Value& tile);
};

} // namespace game
