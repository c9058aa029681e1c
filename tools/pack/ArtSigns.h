#pragma once

#include <string>

#include "ArtCanvas.h"

namespace art {

/// An icon in the middle of a place: an emoji, or one of the signs drawn in ArtSigns.cpp by its name,
/// such as "@rifle".
void putSign(Canvas& canvas, const std::string& name, double x, double y, double size);

} // namespace art
