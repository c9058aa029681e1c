#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"

namespace rt {
class Container;
}

namespace game {

/// The items that exist, how many of each the player owns, and the one road by which they are used.
class ItemManager : public BaseManager {
public:
    int mainUIType = 1; ///< chosen tab and category of the item screen
    int subItemType = 1;
    std::array<std::vector<Value>, 6> itemData;     ///< rows of `item` by category, 1 to 5
    std::map<std::int32_t, std::int32_t> haveItems; ///< owned, by item id

    void reset() override;

    /// Replaces what is owned: an object from item id to count.
    void initHaveItems(const Value& items);
    /// Takes changes: pairs of item id and new count.
    void updateItem(const Value& pairs);
    bool isExist(std::int32_t itemId) const { return getItemNumber(itemId) != 0; }
    int getItemNumber(std::int32_t id) const;

    // Lists of rows of `item`, with the number owned as `num`. They hold what the store sells or the player
    // owns, smallest effect first.
    /// What the store sells of a category (`uiType` 1), or what the player has of it (2).
    Value getItemListByType(int uiType, int itemType) const;
    Value getStoreItemList(int itemType) const;
    /// What speeds up a kind of job; the kind's own items come first.
    Value getItemListByQueueType(int queueType) const;
    /// What gives a resource, a key of `CostData`.
    Value getStoreResItemListByType(const std::string& resource) const;
    Value getItemListByEffectType(int effectType, int itemType) const;
    Value getBuildingItemListByEffectType(int effectType, int itemType, int buildingType) const;

    /// Uses an item, or buys and uses it when the player has none. `params` is the job of a speed-up item,
    /// or has its target as `param`; teleports lead to the selected tile.
    /// False when nothing was sent.
    bool UseItem(const Value& item, const Value& params = {}, const std::string& backType = {}, int useItemNum = 1);
    /// Why an item with that effect would do nothing now; empty when it would do something.
    std::string whyUseless(int effectType) const;
    /// Offers the store to a player who can't pay.
    void alertBuyDiamond();

    /// Everything that can be bought and everything owned.
    void openItemWindow();
    /// Uses or sells the items of one effect, for `target` if they need one. Leads back to `compleScreen`, or
    /// closes all.
    void openUseItemScreen(int itemType, int itemEffectType, const std::string& compleScreen = {}, bool useComplete = true,
                           bool buyOnly = false, const Value& target = {});
    /// Sells the items that a building asks for. Leads back to `compleScreen`, or closes all.
    void openUseBuildingItemScreen(int itemType, int itemEffectType, const std::string& compleScreen = {},
                                   bool useComplete = true, bool buyOnly = false, int buildingType = 0);
    /// Shows what was in an opened box.
    void showTreasuresPop(const Value& treasures);
    /// Chooses a new name for the player or the base, and uses the item for it.
    void openReNameScreen(const Value& item, const std::string& returnScreenId = {});

    /// The items of a chest, {id, num} each, from its column `containId`.
    static Value contentsOf(const std::string& containId);
    static std::string getItemIconPath(int index);
    /// A count in pictures of digits, named `prefix` and the digit.
    static Ref<Container> getNumSp(int value, const std::string& prefix, const std::string& atlasName = "common",
                                   bool showx = true);

private:
    Value getBagItemList(int itemType) const;
    void announceUse(std::int32_t id, int used); ///< and shows what was in a chest
    static void announceGain(std::int32_t id);
    /// The rule of all lists for one purpose.
    template <class Matches> Value listFor(int itemType, Matches matches) const;
};

} // namespace game
