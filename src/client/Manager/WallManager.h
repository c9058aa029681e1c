#pragma once

#include <cstdint>
#include <map>

#include "client/core/BaseManager.h"

namespace game {

/// Traps that the player owns.
class WallManager : public BaseManager {
public:
    std::map<std::int32_t, std::uint32_t> trapDataDic; ///< count by trap id

    void reset() override { trapDataDic.clear(); }
};

} // namespace game
