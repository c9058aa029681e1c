#pragma once

namespace game {

/// Categories of items: column `itemType` of `item`.
class ItemType {
public:
    static constexpr int Special = 1;
    static constexpr int Resources = 2;
    static constexpr int Speedup = 3;
    static constexpr int Battle = 4;
    static constexpr int Chest = 5;
};

} // namespace game
