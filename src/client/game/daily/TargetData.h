#pragma once

namespace game {

/// What a spin of the wheel has won.
struct TargetData {
    int itemId = 0, itemNum = 0, itemType = 0;
    int type = 0;        ///< the level of the draw
    int index = 0;       ///< the cell that shows it
    int costDiamond = 0; ///< to open all boxes
};

} // namespace game
