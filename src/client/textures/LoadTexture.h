#pragma once

#include <string_view>

#include "client/Using.h"
#include "runtime/display/Texture.h"

namespace game {

/// Where views get their pictures from.
class LoadTexture {
public:
    static constexpr const char* COMMON = "common";

    /// A texture of a loaded atlas; a missing one is named in an alert, and null.
    static Texture* getTexture(std::string_view textureName, std::string_view atlasName = COMMON);
};

} // namespace game
