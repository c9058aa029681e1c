#pragma once

#include <vector>

#include "runtime/display/Geometry.h"

namespace rt {

class TexturePage;

/// The corners, as parts of its size, of a shape with eight sides at most around all that can be seen in a part of a
/// page. Empty where the whole rectangle does as well.
std::vector<Point> outlineOf(const TexturePage& page, const Rect& area);

} // namespace rt
