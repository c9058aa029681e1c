/*
 * Keeps an alliance's store as counts by shop id, runs what members buy and stock there, and turns
 * it all into saved form and back. Requests of players go through `buy`, `stock` and `wish`, which
 * look up the alliance and the goods, check everything, and only then take payment and change the
 * store. The changes themselves are made by `take`, `put` and `toggleWish`, which work without a
 * `Player` and ask for neither price nor right. For basic goods `count` gives a fixed number and
 * `take` leaves the stock alone.
 */
#include "localserver/alliances/Storehouse.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Merits.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"

namespace server {

Value Storehouse::saved() const
{
    // Ids become text because they serve as keys; `restored` turns them back into numbers. A
    // purchase is saved as a list without names, so the order of username, item and time must be
    // the same in both methods.
    Value stocked = Value::object(), wished = Value::object(), bought = Value::list();
    for (const auto& [goods, count] : stock)
        stocked.set(std::to_string(goods), count);
    for (const auto& [goods, members] : wishers) {
        Value times = Value::object();
        for (const auto& [username, time] : members)
            times.set(username, time);
        wished.set(std::to_string(goods), times);
    }
    for (const Purchase& purchase : purchases)
        bought.push(Value::list({purchase.username, purchase.item, purchase.time}));
    return Value::object({{"stock", stocked}, {"wishers", wished}, {"purchases", bought}});
}

Storehouse Storehouse::restored(const Value& saved)
{
    const auto id = [](const Value& list, std::size_t i) { return Value(list.keyAt(i)).toInt(); };
    const auto time = [](const Value& value) { return static_cast<std::int64_t>(value.toNumber()); };
    Storehouse store;
    const Value &stocked = saved["stock"], &wished = saved["wishers"];
    for (std::size_t i = 0; i < stocked.size(); ++i)
        store.stock[id(stocked, i)] = stocked.valueAt(i).toInt();
    for (std::size_t i = 0; i < wished.size(); ++i) {
        const Value& members = wished.valueAt(i);
        for (std::size_t j = 0; j < members.size(); ++j)
            store.wishers[id(wished, i)][std::string(members.keyAt(j))] = time(members.valueAt(j));
    }
    for (const Value& purchase : saved["purchases"].items())
        store.purchases.push_back({purchase[0].toText(), purchase[1].toInt(), time(purchase[2])});
    return store;
}

namespace storehouse {

namespace {

// Also the most of basic goods in one purchase, since `buy` compares with `count`: 999 go through,
// 1000 are refused as sold out.
constexpr int kAlways = 999;                  // how many there seem to be of basic goods
constexpr int kMostAtOnce = 300, kRoom = 999; // of each kind that is stocked

const Value& known(const Player& player, int goods)
{
    const Value& row = player.tables.row("allianceShop", goods);
    require(!row.isNull(), "not_found");
    return row;
}

void tellStock(LocalServer& server, const Alliance& alliance, const Value& goods)
{
    // The count is read while the message is built, so callers change the stock first.
    server.alliances().tell(alliance, Protocol::S_MESSANGE_BALL,
                            Value::object({{"shop_id", goods["id"]}, {"count", count(alliance, goods)}}));
}

/// Numbers are small enough to be multiplied.
std::int64_t price(const Value& goods, const char* currency, int number)
{
    // One factor is widened before the multiplication, so the product is reckoned in 64 bits and
    // not in `int`.
    return static_cast<std::int64_t>(goods[currency].toInt()) * number;
}

} // namespace

bool isBasic(const Value& goods) { return goods["itemType"].toInt() == 1; }

int count(const Alliance& alliance, const Value& goods)
{
    if (isBasic(goods))
        return kAlways;
    const auto held = alliance.store.stock.find(goods["id"].toInt());
    return held == alliance.store.stock.end() ? 0 : held->second;
}

void buy(Player& player, int id, int number)
{
    Alliance& alliance = player.server.alliances().own(player);
    const Value& goods = known(player, id);
    // A negative number would pass the next check and make a negative cost, which would add
    // loyalty.
    require(number > 0, "not_possible");
    require(number <= count(alliance, goods), "store_sold_out");
    const std::int64_t cost = price(goods, "loyalty", number), owned = player.profile()["selfLoyalty"].toInt();
    require(cost <= owned, "not_enough_loyalty");
    player.profile().set("selfLoyalty", owned - cost);
    take(player.server, alliance, player.uid, goods, number);
    player.items.add(goods["itemId"].toInt(), number);
    player.send(Protocol::S_AllianceStoreBuy, Value::object({{"loyalty", owned - cost}}));
}

void stock(Player& player, int id, int number)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_Shop");
    const Value& goods = known(player, id);
    require(!isBasic(goods) && number > 0 && number <= kMostAtOnce, "not_possible");
    // With 800 in stock 199 more fit, and 200 are refused.
    require(number <= kRoom - count(alliance, goods), "store_full");
    const std::int64_t cost = price(goods, "contribution", number);
    require(cost <= alliance.contribution, "not_enough_contribution");
    // Paid before the reply is built, because that sends the contribution that is left.
    merits::spend(player.server, alliance, static_cast<int>(cost));
    put(player.server, alliance, goods, number);
    player.send(Protocol::S_AllianceStoreAdded, Value::object({{"shop_id", id}, {"contribution", alliance.contribution}}));
}

void wish(Player& player, int id)
{
    Alliance& alliance = player.server.alliances().own(player);
    require(!isBasic(known(player, id)), "not_possible");
    // Comes before the size is read, so the count in the reply already includes or lacks this
    // player's mark.
    const bool marked = toggleWish(alliance, player.uid, id);
    player.send(Protocol::S_AllianceStoreGoodsCollect,
                Value::object({{"shop_id", id}, {"count", alliance.store.wishers[id].size()}, {"op", marked ? 1 : 0}}));
}

void take(LocalServer& server, Alliance& alliance, const std::string& username, const Value& goods, int number)
{
    auto& purchases = alliance.store.purchases;
    purchases.insert(purchases.begin(), {username, goods["itemId"].toInt(), now() / 1000});
    // At the 51st purchase the oldest, at the end, falls out. Without the `min` a shorter list
    // would be filled up with empty purchases.
    purchases.resize(std::min(purchases.size(), Storehouse::kMostPurchases));
    if (isBasic(goods))
        return;
    // The caller must have compared the number with `count`, as `buy` does; it isn't checked again
    // here.
    alliance.store.stock[goods["id"].toInt()] -= number;
    tellStock(server, alliance, goods);
}

void put(LocalServer& server, Alliance& alliance, const Value& goods, int number)
{
    alliance.store.stock[goods["id"].toInt()] += number;
    tellStock(server, alliance, goods);
}

bool toggleWish(Alliance& alliance, const std::string& username, int goods)
{
    auto& members = alliance.store.wishers[goods];
    // `erase` tells how many it removed, so one call both finds the mark and takes it back. When
    // the last mark goes, the goods keep an empty map.
    if (members.erase(username) > 0)
        return false;
    members[username] = now() / 1000;
    return true;
}

void furnish(const Tables& tables, Alliance& alliance, unsigned chance)
{
    // The number lies between 0 and 4 and follows from `chance` and the id: chance 3 and id 2 give
    // (3 + 14) % 5 = 2. At 0 no entry is made, which `count` reads as none in stock. An entry that
    // is already there is replaced, not added to.
    for (const Value& goods : tables.rows("allianceShop"))
        if (const int number = static_cast<int>((chance + 7 * goods["id"].toUint()) % 5); !isBasic(goods) && number > 0)
            alliance.store.stock[goods["id"].toInt()] = number;
}

} // namespace storehouse
} // namespace server
