#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The scene of the world map.
class WorldView : public Container {
public:
    static inline bool isHaveScoutCD = false; ///< a scouting cool-down runs

    /// Sets the scene up, once.
    void init() {}
    /// Asks for the tiles around the camera.
    void sendBuildingData() {}
    /// Centres the camera on a tile.
    void moveToPosition(int, int) {}
    /// Shows the tiles around the camera anew, and whether scouts are out.
    void gameScreenTranstion() {}
    /// Forgets marches and loaded tiles.
    void reset() {}
};

} // namespace game
