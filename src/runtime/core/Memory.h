#pragma once

#include <malloc.h>

namespace rt::memory {

/// For the start of a program: workers and the loop share what is free, or each would keep what it has decoded in.
inline void share() { mallopt(M_ARENA_MAX, 1); }

/// Gives the system what is free between things that stay. Takes a few milliseconds.
inline void giveBackGaps() { malloc_trim(0); }

} // namespace rt::memory
