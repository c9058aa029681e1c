#pragma once

namespace game {

/// Numbers of the plots: 1 to 27 inside the walls, 101 to 124 outside.
class BuildingPosition {
public:
    static constexpr int WALL = 26;
    static constexpr int LAST_INNER = 27;
    static constexpr int FIRST_OUTER = 101;
    static constexpr int LAST = 124;

    static constexpr bool exists(int pos) { return (pos >= 1 && pos <= LAST_INNER) || (pos >= FIRST_OUTER && pos <= LAST); }
    static constexpr int cityOf(int pos) { return pos < FIRST_OUTER ? 1 : 2; }
};

} // namespace game
