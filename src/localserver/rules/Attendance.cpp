/*
 * Rewards daily signing: each signing gives gold, resources and points, and the points open a row
 * of items that can be collected once each. The state keeps the collected ids, the points and the
 * day of the last signing under "attendance". renew creates that record and starts it over, so it
 * belongs before the other calls. report sends the whole picture, while sign and collect send only
 * what changed.
 */
#include "localserver/rules/Attendance.h"

#include <algorithm>

#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "protocol/Events.h"
#include "runtime/data/Numbers.h"

namespace server {
namespace {

constexpr int kSignGold = 10;
constexpr int kSignPoints = 10;
constexpr int kSignResources = 1000;
constexpr int kItems[] = {1102, 1201, 1103, 1112, 1104, 1504, 1105, 1502}; ///< one a day, each better than the last

Value itemsOf(const Player& player)
{
    Value items = Value::list();
    // An item that the table lacks is skipped without leaving a gap, as the id is the length so
    // far plus one. So an id is also a place in the list, on which collect relies. The first item
    // needs 10 points, and the eighth, if none is skipped, 80.
    for (const int item : kItems)
        if (const auto id = items.size() + 1; !player.tables.row("item", item).isNull())
            items.push(Value::object({{"id", id}, {"itemid", item}, {"needpoint", id * kSignPoints}}));
    return items;
}

} // namespace

void attendance::renew(Player& player)
{
    const Value& attendance = player.state["attendance"];
    // Both halves are needed: once everything is collected, the finished row stays until the day
    // of the last signing is over.
    const bool isOver = attendance["alGet"].size() >= itemsOf(player).size() && !isToday(attendance["day"].toNumber());
    if (!attendance.isObject() || isOver)
        player.state.set("attendance", Value::object({{"alGet", Value::list()}, {"curPoint", 0}, {"day", 0}}));
}

void attendance::report(Player& player)
{
    const Value attendance = player.part("attendance");
    player.send(Protocol::S_ATTENDANCE_INFO,
                Value::object({{"item", itemsOf(player)},
                               {"alGet", attendance["alGet"]},
                               {"curPoint", attendance["curPoint"]},
                               {"isSign", isToday(attendance["day"].toNumber()) ? 1 : 0},
                               {"diamond", kSignGold},
                               {"res", Value::object({{"food", kSignResources}, {"wood", kSignResources}})},
                               {"over", false}}));
}

void attendance::sign(Player& player)
{
    Value attendance = player.part("attendance");
    // Stands before any change, so a second signing on the same day gains nothing.
    require(!isToday(attendance["day"].toNumber()), "already_collected");
    attendance.set("day", today());
    attendance.set("curPoint", attendance["curPoint"].toInt() + kSignPoints);
    player.stock.addGold(kSignGold);
    // Pairs of a resource number and an amount: 1000 each of resources 1 and 3.
    reward::resources(player, Value::list({1, kSignResources, 3, kSignResources}));
    player.send(Protocol::S_ATTENDANCE_INFO, Value::object({{"curPoint", attendance["curPoint"]}, {"isSign", 1}}));
}

void attendance::collect(Player& player, int id)
{
    // Ids count from 1 and the list from 0, so id 3 is at index 2. An id outside the list is
    // caught by the null test below.
    const Value wanted = itemsOf(player)[rt::num::sum(id, -1)];
    Value attendance = player.part("attendance");
    Value collected = attendance["alGet"];
    const bool again =
        std::any_of(collected.items().begin(), collected.items().end(), [id](const Value& v) { return v.equals(id); });
    require(!wanted.isNull(), "not_possible");
    require(!again, "already_collected");
    // Points are compared but not used up: 30 points open the first three items together.
    require(attendance["curPoint"].toInt() >= wanted["needpoint"].toInt(), "condition_not_met");
    // The list is shared with the player's state, so this push is what marks the item as
    // collected.
    collected.push(id);
    player.items.add(wanted["itemid"].toInt(), 1);
    player.send(Protocol::S_ATTENDANCE_INFO, Value::object({{"id", id}, {"state", 2}}));
}

} // namespace server
