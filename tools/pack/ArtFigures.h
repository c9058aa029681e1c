#pragma once

#include "ArtCanvas.h"

// People, the dead, and vehicles that drive in any direction. Each is drawn with its foot at a point;
// `phase` goes from 0 to 1 through a step, and `facing` is 1 to the right, -1 to the left.

namespace art {

void soldier(Canvas& c, Point foot, double high, const Colour& coat, double phase, double facing, bool fromBehind);
void zombie(Canvas& c, Point foot, double high, int look, double phase, double facing);
void brute(Canvas& c, Point foot, double high, double phase); ///< the largest of the dead

/// An armed truck about 60 pixels long, going that way on the screen: degrees clockwise from the right.
void convoyTruck(Canvas& c, Point middle, double degrees, double phase);

} // namespace art
