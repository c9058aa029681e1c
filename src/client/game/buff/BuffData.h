#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// A running buff.
class BuffData : public Object {
public:
    std::int32_t id = 0;         ///< row of `buff`
    std::int32_t etime = 0;      ///< seconds left at receipt
    std::int64_t remainTime = 0; ///< milliseconds, as of the last tick
    double startTime = 0;        ///< local clock at receipt
};

} // namespace game
