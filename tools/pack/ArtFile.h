#pragma once

#include <string>

#include "ArtCanvas.h"

namespace art {

bool isOpaque(Canvas& canvas);

/// By the extension: PNG, without alpha where the picture has none, or JPEG.
void savePicture(Canvas& canvas, const std::string& file);

} // namespace art
