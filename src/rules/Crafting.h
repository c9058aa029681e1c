#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace rules {

inline constexpr int kMostQuality = 6;

/// The level by which the table `equipment_pro` tells how strong the properties of a piece are.
inline int propertyBand(int level) { return std::clamp((level + 4) / 5 * 5, 5, 50); }

/// How likely each quality, from 1, comes of materials of these ones: the weights of all units are added up, for
/// results between the worst and the best of them. `weight(material, result)` is that of the table `equipQuality`.
template <class Weight> std::array<double, kMostQuality> craftWeights(const std::vector<int>& qualities, Weight weight)
{
    std::array<double, kMostQuality> sums{};
    if (qualities.empty())
        return sums;
    const auto [low, high] = std::minmax_element(qualities.begin(), qualities.end());
    const int lowest = std::clamp(*low, 1, kMostQuality), highest = std::clamp(*high, 1, kMostQuality);
    for (const int quality : qualities)
        for (int result = lowest; result <= highest; ++result)
            sums[static_cast<std::size_t>(result - 1)] += std::fmax(0, weight(quality, result));
    return sums;
}

} // namespace rules
