#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <vector>

#include "client/core/BaseManager.h"

namespace game {

/// The items that exist and how many of each the player owns.
class ItemManager : public BaseManager {
public:
    int mainType = 1; ///< chosen tab and category of the item screen
    int subType = 1;
    std::array<std::vector<Value>, 6> catalogue; ///< rows of `item` by category, 1 to 5
    std::map<std::int32_t, std::int32_t> itemNums; ///< owned, by item id

    void reset() override;
};

} // namespace game
