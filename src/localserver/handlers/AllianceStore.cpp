/*
 * Serves the store of an alliance: what it offers, what can be stocked, what members wish for, and
 * records of all this. Buying, stocking and wishing are handed to storehouse, while the lists are
 * put together here from the allianceShop table and the state of the player's alliance. The three
 * kinds of records share recordOf for the person and then add their own fields. All of it needs
 * the player's own alliance, and nothing here changes it directly.
 */
#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Storehouse.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"

namespace server {

namespace {

/// Basic goods, and the others that there are.
void getStore(Player& player, const Value&)
{
    const Alliance& alliance = player.server.alliances().own(player);
    Value list = Value::list();
    // Goods that have run out are left out here, while getGoods lists what can be stocked even at
    // a count of 0.
    for (const Value& goods : player.tables.rows("allianceShop"))
        if (const int count = storehouse::count(alliance, goods); count > 0)
            list.push(Value::object({{"shop_id", goods["id"]}, {"count", count}}));
    player.send(Protocol::S_AllianceStore, Value::object({{"cur_loyalty", player.profile()["selfLoyalty"]}, {"list", list}}));
}

/// All that can be stocked.
void getGoods(Player& player, const Value&)
{
    const Alliance& alliance = player.server.alliances().own(player);
    Value list = Value::list();
    for (const Value& goods : player.tables.rows("allianceShop")) {
        if (storehouse::isBasic(goods))
            continue;
        // Wishers are kept by goods id, then by username with the time of the wish. The favorite
        // count is thus the number of people, and goods without an entry have nobody who wishes
        // for them.
        const auto found = alliance.store.wishers.find(goods["id"].toInt());
        const bool isWished = found != alliance.store.wishers.end();
        list.push(Value::object({{"shop_id", goods["id"]},
                                 {"count", storehouse::count(alliance, goods)},
                                 {"favorite", isWished ? found->second.size() : 0},
                                 {"is_favorite", isWished && found->second.contains(player.uid) ? 1 : 0}}));
    }
    player.send(Protocol::S_AllianceStoreGoodsList, Value::object({{"list", list}}));
}

void buy(Player& player, const Value& request) { storehouse::buy(player, request["shop_id"].toInt(), request["num"].toInt()); }

void stock(Player& player, const Value& request)
{
    storehouse::stock(player, request["shop_id"].toInt(), request["num"].toInt());
}

void wish(Player& player, const Value& request) { storehouse::wish(player, request["shop_id"].toInt()); }

/// What all records begin with.
Value recordOf(const Player& player, const Alliance& alliance, const std::string& username)
{
    // Someone who isn't found in the world still gets a record, with the icon and name of a
    // default Resident. The rank never goes below kLowestRank, whatever rankOf yields for a
    // username that is no member.
    const Resident who = player.server.world().resident(username).value_or(Resident{});
    return Value::object(
        {{"legionright", std::max(kLowestRank, alliance.rankOf(username))}, {"icon", who.icon}, {"name", who.role}});
}

/// Sorted by a number, the largest first.
Value sorted(Value records, const char* key)
{
    // The records come in by value and are sorted in place, then returned. Those with equal
    // numbers keep the order they were added in.
    auto& rows = records.mutableItems();
    std::stable_sort(rows.begin(), rows.end(),
                     [key](const Value& a, const Value& b) { return a[key].toNumber() > b[key].toNumber(); });
    return records;
}

Value contributions(const Player& player, const Alliance& alliance)
{
    Value records = Value::list();
    for (const auto& [username, member] : alliance.members)
        if (member.contribution > 0) {
            records.push(recordOf(player, alliance, username));
            // Sets the field on the record that was pushed just before.
            records.mutableItems().back().set("contribution", member.contribution);
        }
    return sorted(records, "contribution");
}

Value purchases(const Player& player, const Alliance& alliance)
{
    Value records = Value::list();
    // Sent in the order the store keeps them, without sorting, unlike the other two kinds.
    for (const Storehouse::Purchase& purchase : alliance.store.purchases) {
        Value record = recordOf(player, alliance, purchase.username);
        record.set("item_id", purchase.item);
        record.set("time", purchase.time);
        records.push(record);
    }
    return records;
}

Value wishers(const Player& player, const Alliance& alliance, int goods)
{
    Value records = Value::list();
    const auto found = alliance.store.wishers.find(goods);
    // Goods that nobody wishes for give an empty list, not a refusal.
    if (found == alliance.store.wishers.end())
        return records;
    for (const auto& [username, time] : found->second) {
        Value record = recordOf(player, alliance, username);
        record.set("time", time);
        records.push(record);
    }
    // The latest wish comes first, as larger times sort ahead.
    return sorted(records, "time");
}

void getRecords(Player& player, const Value& request)
{
    const Alliance& alliance = player.server.alliances().own(player);
    const std::string type = request["type"].toText();
    // Checked first, because the choice below takes whatever is neither a contribution nor a
    // purchase for a favorite. Only that last kind reads shop_id.
    require(type == "contribution" || type == "buy_item" || type == "favorite", "not_possible");
    const Value list = type == "contribution" ? contributions(player, alliance)
                       : type == "buy_item"   ? purchases(player, alliance)
                                              : wishers(player, alliance, request["shop_id"].toInt());
    // The type goes back with the list, since one message serves for all three kinds.
    player.send(Protocol::S_AlliancerRecordList, Value::object({{"type", type}, {"list", list}}));
}

} // namespace

void allianceStoreHandlers(HandlerTable& table)
{
    table.on(Protocol::C_AllianceStore, &getStore);
    table.on(Protocol::C_AllianceStoreGoodsList, &getGoods);
    table.on(Protocol::C_AllianceStoreBuy, &buy);
    table.on(Protocol::C_AllianceStoreAdded, &stock);
    table.on(Protocol::C_AllianceStoreGoodsCollect, &wish);
    table.on(Protocol::C_AlliancerRecordList, &getRecords);
}

} // namespace server
