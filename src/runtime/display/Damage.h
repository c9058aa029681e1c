#pragma once

#include <vector>

#include "runtime/display/DrawList.h"
#include "runtime/display/Geometry.h"

namespace rt {

/// The parts of a picture that must be drawn anew to get from one list to the next: a few boxes
/// around the quads that differ. Most frames change a number or a small animation only.
///
/// Everything when the lists have little in common.
std::vector<Rect> damageBetween(const DrawList& before, const DrawList& after, const Rect& everything);

} // namespace rt
