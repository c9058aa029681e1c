#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// Values of an event's `difficult` and `state`.
class GloablActivity {
public:
    static constexpr int EASY_DIFFICULT = 1;
    static constexpr int NORMAL_DIFFICULT = 2;
    static constexpr int HARD_DIFFICULT = 3;
    static constexpr int HELL_DIFFICULT = 4;

    static constexpr int ACTIVITY_CD = 1; ///< it pauses until its reset
    static constexpr int ACTIVITY_OPEN = 2;
};

/// A running event, as the server last listed it.
class ActivityData : public Object {
public:
    std::int32_t id = 0;
    std::int32_t type = 0; ///< 2 of the alliance, 3 personal
    std::int32_t difficult = 0;
    double etime = 0;      ///< seconds that it had left as the list came
    double remainTime = 0; ///< milliseconds, as of the last tick; negative once it has run out
    std::string aid;       ///< rows of `eventaction`, separated by ","
    std::int32_t state = 0;
    std::string reward, leaderreward;
    std::string label, icon; ///< how the list of events shows it
};

} // namespace game
