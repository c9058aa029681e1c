#pragma once

#include "runtime/display/Filter.h"

namespace rt {

/// For many small things that seldom change: as long as they and their place stay the same, they are drawn once and shown as
/// one picture.
class StillFilter : public Filter {};

} // namespace rt
