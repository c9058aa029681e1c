#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/TextField.h"

namespace game {

/// A text format that names the game's font unless told otherwise.
struct HTextFormat : TextFormat {
    static constexpr const char* FONT = "Helvetica Neuec";

    explicit HTextFormat(double size = 20, std::uint32_t color = 0xFFFFFF, bool bold = false, Align align = Align::Left,
                         std::string font = {})
        : TextFormat{.size = size, .color = color, .bold = bold, .align = align}, font(font.empty() ? FONT : std::move(font))
    {
    }

    std::string font; ///< drawn with the runtime's one chain of fonts, whatever its name
};

} // namespace game
