#pragma once

#include <cstdint>

#include "client/Using.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "runtime/display/Container.h"

namespace game {

/// The scene of the world map.
class WorldView : public Container {
public:
    // The tile that was tapped last: where marches, scouts, rallies and teleports go
    static constexpr std::uint32_t selectC = 1;
    static inline std::uint32_t selectX = 0;
    static inline std::uint32_t selectY = 0;
    // The tile that is being scouted; at first one that doesn't exist
    static inline std::uint32_t scoutX = ~0u;
    static inline std::uint32_t scoutY = ~0u;
    static inline bool isHaveScoutCD = false; ///< scouts are out

    /// The map's zoom, also before there is one.
    static double getScale();

    /// Sets the scene up, once.
    void init() {}
    /// Asks for the tiles around the camera.
    void sendBuildingData() {}
    /// Centres the camera on a tile.
    void moveToPosition(int, int) {}
    /// Shows the tiles around the camera anew, and whether scouts are out.
    void gameScreenTranstion() {}
    /// Takes a march as the server describes it: it comes, goes on or is over.
    void updateTroopMove(const Value& /*march*/) {}
    /// A field of a loaded tile by its name, else null.
    Value getValueByXYAndKey(std::uint32_t /*x*/, std::uint32_t /*y*/, std::string_view /*key*/) const { return {}; }
    /// Forgets marches and loaded tiles.
    void reset() {}
};

} // namespace game
