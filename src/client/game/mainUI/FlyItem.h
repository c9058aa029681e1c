#pragma once

#include "client/Using.h"
#include "runtime/display/Image.h"

namespace game {

/// A reward on its way to the HUD. Its position is its middle.
class FlyItem : public Image {
public:
    // What it is, as the table `garbage` numbers it
    static constexpr int FOOD_1 = 1;
    static constexpr int WATER_2 = 2;
    static constexpr int WOOD_3 = 3;
    static constexpr int IRON_4 = 4;
    static constexpr int MONEY_5 = 5;
    static constexpr int DIAMOND_6 = 6;
    static constexpr int ITEM_7 = 7;

    explicit FlyItem(int type);
    const int type;
};

} // namespace game
