#pragma once

#include <cstdint>

namespace rules {

/// A time after its bonuses, in whole seconds.
std::int64_t shorten(double seconds, double bonus);

} // namespace rules
