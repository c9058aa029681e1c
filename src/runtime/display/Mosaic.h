#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Geometry.h"

namespace rt {

/// A part of a large picture, packed.
struct MosaicTile {
    Rect held;  ///< the pixels of the picture that it has
    Rect shown; ///< those that are drawn from it; the others are there to be mixed in at its edges
    std::string jpeg;
};

/// Cuts a large JPEG with a mark after each block, as the content tool writes them, into tiles without decoding it. None for
/// any other.
std::vector<MosaicTile> cutMosaic(std::string_view jpeg, int width, int height);

} // namespace rt
