#pragma once

namespace game {

/// State of an obstacle on its plot.
class GarbageState {
public:
    static constexpr int STATE_0 = 0; ///< standing
    static constexpr int STATE_1 = 1; ///< being cleared
    static constexpr int STATE_2 = 2; ///< cleared, its reward waits
    static constexpr int STATE_3 = 3; ///< gone: the plot is free
};

} // namespace game
