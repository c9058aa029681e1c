#pragma once

#include <cstdint>

#include "ArtCanvas.h"

// Things that stand about in the town and outside it. Each is drawn with its foot at a point.

namespace art {

void pine(Canvas& c, Point foot, double size, std::uint32_t seed);
void deadTree(Canvas& c, Point foot, double size, std::uint32_t seed);
void bush(Canvas& c, Point foot, double size, std::uint32_t seed);
void rock(Canvas& c, Point foot, double size, std::uint32_t seed);
void wreck(Canvas& c, Point foot, const Colour& paint, bool alongA);
void ruin(Canvas& c, Point foot, double height, std::uint32_t seed); ///< what is left of a house
void tyres(Canvas& c, Point foot, int count);
void streetLamp(Canvas& c, Point foot);

} // namespace art
