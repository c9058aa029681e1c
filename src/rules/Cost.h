#pragma once

#include <array>
#include <cstdint>
#include <string_view>

namespace rules {

/// The five resources, in the order that costs list them; codes in rewards count from 1.
inline constexpr std::array<std::string_view, 5> kResources{"food", "water", "wood", "iron", "money"};
enum Resource { Food, Water, Wood, Iron, Money };

/// The five and seconds, with fractions.
using Amounts = std::array<double, 6>;

struct Cost {
    std::array<std::int64_t, 5> amounts{};
    std::int64_t seconds = 0;
};

} // namespace rules
