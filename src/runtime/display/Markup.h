#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

/// A stretch of a text that looks different from the rest. Later ones win, and inner ones come later.
struct TextSpan {
    std::size_t from = 0, to = 0; ///< bytes
    std::optional<std::uint32_t> color;
    std::optional<double> size;
    bool bold = false, italic = false, underline = false;
};

struct MarkedText {
    std::string text;
    std::vector<TextSpan> spans;
};

/// Reads `font` (color, size), `b`, `i`, `u`, `br`, `p`, `li` and entities. Never fails: what it doesn't know
/// it leaves out, and a "<" that opens no tag stays one.
MarkedText readMarkup(std::string_view markup);

} // namespace rt
