#pragma once

#include <array>
#include <vector>

namespace game {

/// How often each quality, from 1, comes of materials of these qualities. The sum is 1; all are 0 where nothing
/// can be said. What whole per cents lose goes to the lowest quality that can come.
std::array<double, 6> craftChances(const std::vector<int>& qualities);

} // namespace game
