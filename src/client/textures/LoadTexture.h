#pragma once

#include <string_view>

#include "client/Using.h"
#include "runtime/display/Texture.h"

namespace game {

/// Where views get their pictures from.
class LoadTexture {
public:
    // Atlases outside the groups of windows
    static constexpr const char* COMMON = "common";
    static constexpr const char* THEMES = "themes";
    static constexpr const char* MAP = "map";
    static constexpr const char* GUIDE = "guide";
    static constexpr const char* INCITY_BG_1 = "inBg_1";
    static constexpr const char* INCITY_BG_2 = "inBg_2";
    static constexpr const char* WALL = "wall";

    /// A texture of a loaded atlas; a missing one is named in an alert, and null.
    static Texture* getTexture(std::string_view textureName, std::string_view atlasName = COMMON);
};

} // namespace game
