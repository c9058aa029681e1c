#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// A running event.
class ActivityData : public Object {
public:
    std::int32_t type = 0; ///< 2 of the alliance, 3 personal
    double remainTime = 0; ///< milliseconds, as of the last tick
};

} // namespace game
