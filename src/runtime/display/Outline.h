#pragma once

#include "runtime/display/Geometry.h"

namespace rt {

class TexturePage;

/// The box, as parts of its size, around all that can be seen in a part of a page. The whole where little would be saved.
Rect seenPartOf(const TexturePage& page, const Rect& area);

} // namespace rt
