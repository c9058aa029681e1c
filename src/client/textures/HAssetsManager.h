#pragma once

#include "client/Using.h"
#include "runtime/display/Assets.h"

namespace game {

/// The atlases of the game; those of closed screens and pop-ups are released together.
class HAssetsManager : public AssetManager {
public:
    /// Releases what was loaded for screens (1) or pop-ups (2).
    void clearTempAtlas(int type);
};

} // namespace game
