/*
 * Runs the prize draw on the rows of `gamble`. A draw is checked, paid for and picked; an item is
 * handed over at once, while a box is saved in the player's "draw" part until it is opened or the
 * next draw comes. That part has room for one box, and also holds the day of the last free draw.
 */
#include "localserver/rules/DailyDraw.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "protocol/City.h"
#include "protocol/Events.h"

namespace server {
namespace {

enum PrizeKind { Item = 1, Box = 2 };
enum Level { Normal = 1, Advanced = 2 };

constexpr int kPass = 998;
// Level is the index, so the first entry only fills the place of 0.
constexpr int kPoints[] = {0, 50, 350}; // what a draw costs, by level
constexpr std::size_t kInBox = 3;
constexpr int kLeastPrice = 10;

bool hasDrawnFree(Player& player) { return isToday(player.part("draw")["day"].toNumber()); }

/// The prizes of a level of one kind, or all of them.
std::vector<Value> prizes(const Player& player, int level, int kind = 0)
{
    std::vector<Value> rows;
    for (const Value& row : player.tables.rows("gamble"))
        if (row["giftLevel"].toInt() == level && (kind == 0 || row["giftType"].toInt() == kind))
            rows.push_back(row);
    return rows;
}

/// Three of the level's things, the first for whoever opens one box only.
Value pack(Player& player, int level, int id)
{
    auto rows = prizes(player, level, Item);
    // Shuffling before the cut gives different rows each time, and also decides which thing comes
    // first and so is the free one.
    std::shuffle(rows.begin(), rows.end(), player.server.random());
    rows.resize(std::min(rows.size(), kInBox));
    Value things = Value::list();
    int price = 0;
    for (const Value& row : rows) {
        things.push(Value::object({{"itemid", row["giftId"]}, {"itemnum", row["num"]}}));
        price += player.tables.row("item", row["giftId"].toInt())["costNum"].toInt() * row["num"].toInt();
    }
    // Half of what the things cost, but never below the least price: a sum of 50 gives 25, a sum
    // of 12 gives 10 instead of 6.
    return Value::object({{"level", level}, {"id", id}, {"things", things}, {"price", std::max(kLeastPrice, price / 2)}});
}

/// Opens the box that waits: its first thing, or all. Returns what the client is shown.
Value unpack(Player& player, bool all)
{
    // The things are fetched before the box goes, and the box goes before anything is gained, so
    // it can't pay out twice.
    const Value things = player.part("draw")["box"]["things"];
    player.part("draw").remove("box");
    Value shown = Value::list();
    std::vector<std::pair<int, int>> gains;
    for (const Value& thing : things.items()) {
        // Without `all`, only the first thing finds the gains still empty. The others are shown
        // with state 0 and not given.
        const bool won = all || gains.empty();
        if (won)
            gains.emplace_back(thing["itemid"].toInt(), thing["itemnum"].toInt());
        shown.push(Value::object({{"itemid", thing["itemid"]}, {"itemnum", thing["itemnum"]}, {"state", won ? 1 : 0}}));
    }
    player.items.add(gains);
    return shown;
}

void pay(Player& player, int level)
{
    // Only the normal draw can be free. Saving the day uses it up, and a new day frees it again
    // without any reset.
    if (level == Normal && !hasDrawnFree(player)) {
        player.part("draw").set("day", today());
        return;
    }
    require(player.stock.drawPoints() >= kPoints[level], "not_enough_item");
    player.stock.addDrawPoints(-kPoints[level]);
}

} // namespace

bool dailyDraw::isPass(const Value& item) { return item["id"].toInt() == kPass; }

Value dailyDraw::terms(Player& player)
{
    return Value::object(
        {{"gambleBonus1", kPoints[Normal]}, {"gambleBonus2", kPoints[Advanced]}, {"isGet", hasDrawnFree(player)}});
}

void dailyDraw::unpackForgotten(Player& player)
{
    if (player.part("draw").has("box"))
        unpack(player, false);
}

void dailyDraw::draw(Player& player, int level)
{
    const auto cells = prizes(player, level);
    // This must precede pay(), which takes the level as an index, and the pick below, which
    // divides by the number of cells.
    require((level == Normal || level == Advanced) && !cells.empty(), "not_possible");
    // The pass is only looked for, not used up.
    require(level == Normal || player.items.count(kPass) > 0, "not_enough_item");
    pay(player, level);
    // After the payment, so that a refused draw leaves the waiting box alone, and before a new box
    // would overwrite it.
    unpackForgotten(player);

    const Value& won = cells[player.server.random()() % cells.size()];
    const int id = won["giftId"].toInt(), kind = won["giftType"].toInt();
    Value body = Value::object(
        {{"itemid", id}, {"itemnum", won["num"]}, {"type", kind}, {"costDiamond", 0}, {"isGet", hasDrawnFree(player)}});
    if (kind == Box) {
        const Value box = pack(player, level, id);
        body.set("costDiamond", box["price"]);
        // The price is saved with the things, so openBox() charges what the client was told here.
        player.part("draw").set("box", box);
    }
    player.send(Protocol::S_TOUCH_CHOOSE, body);
    player.send(Protocol::S_BUILD_DATA, Value::object({{"gambleBonus", player.stock.drawPoints()}}));
    if (kind == Item)
        player.items.add(id, won["num"].toInt());
}

Value dailyDraw::openBox(Player& player, const Value& level, const Value& id, bool all)
{
    const Value box = player.part("draw")["box"];
    // Once unpacked, the box is gone from the saved part, so a repeated request is refused here.
    require(box.isObject() && box["level"].equals(level) && box["id"].equals(id), "not_possible");
    if (all)
        player.stock.payGold(box["price"].toInt());
    return unpack(player, all);
}

} // namespace server
