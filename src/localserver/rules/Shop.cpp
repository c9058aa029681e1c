/*
 * Joins the rows of `productSells` with the goods listed here and decides what is on sale. `all`
 * builds each offer afresh from both, and the lookups and lists filter its result. Progress on the
 * ladders lives in the player's profile: `isOnSale` compares an offer's rank with it, `climb`
 * raises it after a purchase, and `renew` puts the limited ladder back to 0 in a new round. The
 * calendar alone decides when limited offers are open, so all players share the same rounds.
 */
#include "localserver/rules/Shop.h"

#include <algorithm>
#include <iterator>
#include <string>

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "runtime/data/Text.h"

namespace server::shop {

namespace {

// With these lengths, day 10 lies in round 2, which opens at the start of day 8 and closes at the
// start of day 11. Days 8, 9 and 10 are for sale, day 11 is the pause.
constexpr std::int64_t kRound = 4, kOpen = 3; // days

/// What a row of `productSells` brings besides its bonus.
struct Goods {
    int id;
    int oil;
    int subtype; ///< the ladder of a special offer; 1 for a limited one that is sold once
    const char* items;
};
// The first number must match the id of a row in `productSells`; a row without an entry here is
// not offered. Items are written as "id,count;id,count".
constexpr Goods kGoods[] = {
    {1, 100, 0, ""},
    {2, 500, 0, ""},
    {3, 1000, 0, ""},
    {4, 2000, 0, ""},
    {5, 5000, 0, ""},
    {6, 10000, 0, ""},
    {11, 300, 1, "1102,10;1211,2;1213,2;1214,1"},
    {12, 800, 1, "1104,5;1221,1;1223,1;1224,1;1503,1"},
    {21, 200, 0, "1002,1;1111,10;1211,3;1213,3"},
    {22, 800, 0, "1112,10;1038,5;1221,1;1223,2;1224,1"},
    {23, 1500, 0, "1106,5;1032,2;1033,5;1034,5;1503,2"},
    {31, 600, 1, "1003,1;1006,1"},
    {32, 600, 2, "1122,20;1123,3;1225,1"},
    {33, 600, 3, "1132,20;1133,3;1221,2"},
    {34, 600, 4, "1152,20;1153,3;1505,3"},
};

constexpr const char* kSpecialRanks[] = {"rcgRank1", "rcgRank2", "rcgRank3", "rcgRank4"};

/// A row of `allianceGift` for the buyer's allies.
int giftFor(int oil) { return oil >= 5000 ? 4 : oil >= 1000 ? 3 : oil >= 500 ? 2 : 1; }

/// The ladder that an offer stands on, as the player's record names it; empty for one that is always sold.
std::string_view ladder(const Value& offer)
{
    // A special offer whose subtype is outside 1 to 4 gets no ladder and so counts as one that is
    // always sold.
    const int subtype = offer["subtype"].toInt();
    switch (offer["type"].toInt()) {
    case Limited: return "holidayRank";
    case Promotion: return "rechargeRank";
    case Special: return subtype >= 1 && subtype <= 4 ? kSpecialRanks[subtype - 1] : "";
    default: return {};
    }
}

/// Limited offers come on the first days of each round.
std::int64_t round() { return today() / kRound; }
std::int64_t opened() { return startOf(round() * kRound); }
std::int64_t closes() { return startOf(round() * kRound + kOpen); }

Value describe(const Player& player, const Value& row, const Goods& goods)
{
    const auto pairs = numbers(goods.items);
    Value items = Value::list();
    int worth = 0;
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2) {
        items.push(Value::object({{"itemid", pairs[i]}, {"itemnum", pairs[i + 1]}}));
        // The worth is the sum of item price times count, before any discount: three of an item
        // that costs 20 add 60.
        worth += player.tables.row("item", static_cast<int>(pairs[i]))["costNum"].toInt() * static_cast<int>(pairs[i + 1]);
    }
    Value offer = Value::object();
    for (const char* key : {"id", "pid", "product_Name", "product_Describe", "product_Multiple", "price", "aid", "rank", "type",
                            "ad", "backgroung"})
        offer.set(key, row[key]);
    offer.set("product_Value", worth);
    offer.set("oil", goods.oil);
    // The multiple is a percentage and the division drops the rest: 300 at 25 gives 75, and at 33
    // gives 99.
    offer.set("bonus", goods.oil * row["product_Multiple"].toInt() / 100);
    offer.set("subtype", goods.subtype);
    offer.set("items", Value::object({{"items", items}}));
    offer.set("item_num", items.size());
    offer.set("allianceGift", giftFor(goods.oil));
    const bool isLimited = row["type"].toInt() == Limited;
    offer.set("btime", isLimited ? opened() / 1000 : 0);
    // Times are kept in milliseconds and sent in seconds. The remaining time is rounded up, so an
    // offer with 1 ms left shows 1 and not 0, which stands for closed.
    offer.set("remaintime", isLimited && limitedOpen() ? (closes() - now() + 999) / 1000 : 0);
    offer.set("timespace", isLimited ? (closes() - opened()) / 1000 : 0);
    return offer;
}

Value all(const Player& player)
{
    Value offers = Value::list();
    for (const Value& row : player.tables.rows("productSells")) {
        const auto* const goods =
            std::find_if(std::begin(kGoods), std::end(kGoods), [&row](const Goods& one) { return row["id"].toInt() == one.id; });
        if (goods != std::end(kGoods))
            offers.push(describe(player, row, *goods));
    }
    return offers;
}

} // namespace

bool limitedOpen() { return today() % kRound < kOpen; }

Value find(const Player& player, std::string_view pid)
{
    // Product ids are compared without regard to case. Limited offers are found on closed days
    // too, so finding one doesn't mean that it may be bought; `isOnSale` tells that.
    for (const Value& offer : all(player).items())
        if (rt::text::lower(offer["pid"].text()) == rt::text::lower(pid))
            return offer;
    return {};
}

Value catalogue(const Player& player)
{
    Value offers = Value::list();
    // Ladders play no part here: offers that the player has passed or not yet reached are listed
    // as well.
    for (const Value& offer : all(player).items())
        if (offer["type"].toInt() != Limited || limitedOpen())
            offers.push(offer);
    return offers;
}

Value limited(const Player& player)
{
    Value offers = Value::list();
    // Listed on closed days too, by product id alone.
    for (const Value& offer : all(player).items())
        if (offer["type"].toInt() == Limited)
            offers.push(offer["pid"]);
    return offers;
}

bool isOnSale(const Player& player, const Value& offer)
{
    const std::string_view rank = ladder(offer);
    if (offer["type"].toInt() == Limited && !limitedOpen())
        return false;
    // The next step alone is for sale: with a rank of 2 in the profile, the offer of rank 3 is on
    // sale, but those of ranks 2 and 4 are not.
    return rank.empty() || offer["rank"].toInt() == player.profile()[rank].toInt() + 1;
}

Value ranks(const Player& player)
{
    Value body = Value::object();
    // These names must agree with those that `ladder` returns.
    for (const char* rank : {"rechargeRank", "holidayRank", "rcgRank1", "rcgRank2", "rcgRank3", "rcgRank4"})
        body.set(rank, player.profile()[rank].toInt());
    return body;
}

// With the profile at 2, buying rank 3 makes it 3, while a late rank 1 leaves it at 2. Offers
// without a ladder change nothing.
void climb(Player& player, const Value& offer)
{
    // A purchase that arrives late never leads back.
    if (const std::string_view rank = ladder(offer); !rank.empty())
        player.profile().set(rank, std::max(player.profile()[rank].toInt(), offer["rank"].toInt()));
}

void renew(Player& player)
{
    // The round is remembered, so repeated calls within it keep the player's progress. Until this
    // has run in a new round, `holidayRank` still holds the old round's value.
    if (player.state["offerRound"].equals(round()))
        return;
    player.state.set("offerRound", round());
    player.profile().set("holidayRank", 0);
}

} // namespace server::shop
