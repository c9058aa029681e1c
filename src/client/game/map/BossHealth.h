#pragma once

#include <algorithm>
#include <cmath>
#include <string>

namespace game {

/// A boss's health, 0 to 1, in whole per cent. Rounded up, so that none lives on with 0%; what only binary rounding
/// adds doesn't count: 0.07 is 7%.
inline std::string healthText(double part)
{
    if (std::isnan(part))
        part = 0;
    return std::to_string(static_cast<int>(std::ceil(std::clamp(part, 0.0, 1.0) * 100 - 1e-9))) + "%";
}

} // namespace game
