/*
 * Turns shop records into goods objects and keeps them by type and then by shop id. An entry
 * starts with a count of 0, to be filled in later.
 */
#include "client/game/alliance/store/StoreGoods.h"

#include "client/Manager/AllianceManager.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/gameData/RoleData.h"
#include "client/vo/record/Records.h"

namespace game {

Value StoreGoods::entryOf(int shopId)
{
    const auto row = RAllianceShop::get(shopId);
    if (!row)
        return {};
    return Value::object({{"shopId", row.id()},
                          {"itemType", row.itemType()},
                          {"itemId", row.itemId()},
                          {"itemCount", 0},
                          {"itemContribution", row.contribution()},
                          {"itemLoyalty", row.loyalty()}});
}

bool StoreGoods::mayStock() { return AllianceManager::mayRank(RoleData::allianceRight, AlliancePower::SHOP); }

// Creates the group on first use; goods with the same type and id replace the earlier object.
void StoreGoods::add(const Value& goods) { groups[goods["itemType"].toInt()][goods["shopId"].toInt()] = goods; }

Value StoreGoods::find(int shopId) const
{
    // The caller knows only the id, so the groups are searched in order of type and the first
    // match wins.
    for (const auto& [type, group] : groups)
        if (const auto found = group.find(shopId); found != group.end())
            return found->second;
    return {};
}

} // namespace game
