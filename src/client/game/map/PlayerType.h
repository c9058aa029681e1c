#pragma once

#include "client/Using.h"

namespace game {

class WorldTileVO;

/// Who holds a tile, seen from this player.
class PlayerType {
public:
    static constexpr int SELF = 0;
    static constexpr int ALLIANCE = 1;
    static constexpr int EMEMY = 2;
    static constexpr int NULL_ = 100; ///< nobody

    static int of(const WorldTileVO& tile);
};

} // namespace game
