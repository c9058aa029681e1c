#pragma once

namespace game {

/// Kind of a building job.
class BuildingQueueState {
public:
    static constexpr int BUILD = 1;
    static constexpr int UPGRADE = 2;
    static constexpr int DECONSTRUCT = 3;
};

} // namespace game
