#pragma once

#include <optional>
#include <string_view>

#include "runtime/display/Texture.h"

namespace rt::png {

/// Reads pictures in the form that the content tool writes, 8 bits a channel with alpha and nothing but pixels, in
/// a quarter of the usual time. Nothing for any other, and for broken ones.
std::optional<Bitmap> readPlain(std::string_view bytes);

} // namespace rt::png
