#pragma once

#include "runtime/display/Texture.h"

namespace rt {

/// Texture pages that all drawn texts share, so that a list full of labels is one run of quads.
class GlyphPages {
public:
    static constexpr int kLargest = 1000; ///< pixels a side

    /// Puts premultiplied pixels on a page; their place is free again when the texture ends.
    static Ref<Texture> add(int width, int height, const std::uint8_t* rgba);
};

} // namespace rt
