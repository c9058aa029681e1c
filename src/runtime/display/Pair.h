#pragma once

#include <cstring>

namespace rt {

/// A number sideways and one downwards, worked on at once: every picture of every frame passes here.
using Pair = double __attribute__((vector_size(16)));

/// Two neighbouring members, as x and y, or width and height.
inline Pair pairAt(const double& first)
{
    Pair pair;
    std::memcpy(&pair, &first, sizeof(pair));
    return pair;
}

/// Two pairs in the form that vertices have.
using Four = float __attribute__((vector_size(16)));
inline Four joined(Pair a, Pair b)
{
    using Doubles = double __attribute__((vector_size(32)));
    const Doubles both = __builtin_shufflevector(a, b, 0, 1, 2, 3);
    return __builtin_convertvector(both, Four);
}

/// What comparing two pairs gives.
using Both = decltype(Pair{} < Pair{});
/// Whether a comparison holds everywhere. With a NaN it doesn't.
inline bool allTrue(Both comparison) { return (comparison[0] & comparison[1]) == -1; }

} // namespace rt
