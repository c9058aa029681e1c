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
    using Two = float __attribute__((vector_size(8)));
    return __builtin_shufflevector(__builtin_convertvector(a, Two), __builtin_convertvector(b, Two), 0, 1, 2, 3);
}

/// Whether a comparison holds on both sides. With a NaN none does.
inline bool bothTrue(decltype(Pair{} < Pair{}) comparison) { return (comparison[0] & comparison[1]) != 0; }

} // namespace rt
