#pragma once

#include <map>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// Kinds of goods in the alliance's store.
class AllianceStoreItemType {
public:
    static constexpr int ALLIANCE_STORE_ITEM_TYPE_PERMANENT = 1; ///< always there, and never stocked
    static constexpr int ALLIANCE_STORE_ITEM_TYPE_2 = 2;
    static constexpr int ALLIANCE_STORE_ITEM_TYPE_3 = 3;
};

/// The goods that a screen shows, by type and id. Each is one object that its cell and the pop-up on it share:
/// `shopId`, `itemType`, `itemId`, `itemCount`, `itemContribution`, `itemLoyalty`, and in the stocking list
/// `itemFavorite` and `isFavorite`.
class StoreGoods {
public:
    using Group = std::map<int, Value>;

    /// A new object for a row of `allianceShop`; null where there is no such row.
    static Value entryOf(int shopId);
    /// Whether the player's rank may stock the store.
    static bool mayStock();

    void add(const Value& goods);
    Value find(int shopId) const; ///< null when it isn't there

    std::map<int, Group> groups;
};

} // namespace game
