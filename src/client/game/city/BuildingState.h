#pragma once

namespace game {

/// State of a building on its plot.
class BuildingState {
public:
    static constexpr int UNBUILD = 0;
    static constexpr int NORMAL = 1;
    static constexpr int UPGRADE = 2; ///< any job runs; drawn as a construction site
    static constexpr int DECONSTRUCT = 3;
};

} // namespace game
