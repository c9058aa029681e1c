#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"

namespace game {

/// A place that the player wants to find again.
class EditBookMarkVo {
public:
    // Labels
    static constexpr std::uint32_t ICON_ENEMY = 0;
    static constexpr std::uint32_t ICON_FAVORITE = 1;
    static constexpr std::uint32_t ICON_FRIEND = 2;

    std::uint32_t c = 1; ///< world
    std::uint32_t x = 0;
    std::uint32_t y = 0;
    std::string name; ///< at most 30 characters on one line
    std::uint32_t icon = ICON_ENEMY;
};

} // namespace game
