#pragma once

#include <malloc.h>

namespace rt::memory {

/// For the start of a program: the memory of large pictures goes back to the system with them, instead of leaving gaps
/// between small things that stay. What each frame takes and gives stays at hand.
inline void giveBackPictures()
{
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
    mallopt(M_ARENA_MAX, 2); // or each worker would keep what it has decoded in
}

/// What was freed between things that stay, too. Takes a few milliseconds.
inline void giveBackGaps() { malloc_trim(0); }

} // namespace rt::memory
