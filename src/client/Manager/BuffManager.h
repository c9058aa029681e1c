#pragma once

#include <cstdint>

#include "client/core/BaseManager.h"

namespace game {

/// Timed bonuses that run for the whole base.
class BuffManager : public BaseManager {
public:
    Value buffList = Value::list(); ///< running buffs, each with its `id`

    /// Buffs 17 and 18 exclude each other: starting one ends the other here at once.
    void spcialDelete(std::int32_t id);
};

} // namespace game
