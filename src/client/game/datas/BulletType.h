#pragma once

#include <array>
#include <string>

namespace game {

/// The four kinds of troops.
class BulletType {
public:
    static constexpr int TYPE_1 = 1;
    static constexpr int TYPE_2 = 2;
    static constexpr int TYPE_3 = 3;
    static constexpr int TYPE_4 = 4;

    /// Localized labels by kind, looked up at the first call; index 0 is empty.
    static const std::array<std::string, 5>& types();
};

} // namespace game
