/*
 * Clears rubble from the plots of a city. A plot goes from Standing through Clearing to Reward
 * and, once the reward is collected, to Cleared; paying gold skips Clearing, and cancelling leads
 * back to Standing. Each step tests the present state first and then changes and reports it
 * through one common function. One clearing job runs at a time, and its subject names the plot.
 */
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/City.h"

namespace server {

namespace {

// The table row depends on the type of rubble on the plot, not on the plot's number itself.
const Value& rowAt(Player& player, int pos) { return player.tables.row("garbage", player.city.rubbleType(pos)); }

void addToCity(Player& player, Value& body)
{
    body.set("garbage", player.city.rubbleRecords());
    body.set("garbagecd", player.jobs.list(Job::Rubble));
}

void sendState(Player& player, int pos, Rubble state, bool instant = false)
{
    // Set before the record is read, so the client receives the new state.
    player.city.setRubble(pos, state);
    Value body = Value::object({{"garbage", Value::list({player.city.rubbleRecord(pos)})}});
    if (instant)
        body.set("instantRemove", 1);
    player.send(Protocol::S_GARBAGE_DATA, body);
}

/// The plot of a request whose rubble the player may clear.
int clearable(Player& player, const Value& request)
{
    const int pos = request["pos"].toInt();
    const Value& row = rowAt(player, pos);
    // A plot with a building on it has nothing to clear.
    require(City::isPlot(pos) && !row.isNull() && !player.city.at(pos), "not_possible");
    require(player.city.rubble(pos) == Rubble::Standing, "changed_meanwhile");
    // The condition is a building and its least level: 1, 4 asks for building 1 at level 4 or
    // higher.
    require(player.city.highestLevel(static_cast<int>(numberAt(row["condition"], 0))) >= numberAt(row["condition"], 1),
            "condition_not_met");
    return pos;
}

void clear(Player& player, const Value& request)
{
    const int pos = clearable(player, request);
    require(!player.jobs.running(Job::Rubble), "queue_full");
    // Clearing costs only time. The job is started with an empty cost, and so cancel() has nothing
    // to give back.
    player.jobs.start(Job::Rubble, Value::object({{"pos", pos}}), rowAt(player, pos)["timecost"].toInt(), {});
    player.jobs.report(Job::Rubble);
    sendState(player, pos, Rubble::Clearing);
}

// Doesn't ask whether a job runs, so another plot may be cleared meanwhile. The plot of the
// running job is in the Clearing state and is refused by clearable(). Gold is charged for the full
// time.
void clearAtOnce(Player& player, const Value& request)
{
    const int pos = clearable(player, request);
    player.stock.payGold(price::ofTime(player.tables, rowAt(player, pos)["timecost"].toInt()));
    sendState(player, pos, Rubble::Reward, true);
}

/// Also the free finish. It may come twice, since the client keeps its entry until the answer.
void done(Player& player, const Value& request)
{
    if (!player.jobs.isNamedBy(Job::Rubble, request))
        return;
    // The remainder is in milliseconds. With 300 free seconds, a job with 300,000 left ends now,
    // while one with 300,001 is only reported again.
    if (player.jobs.remaining(Job::Rubble) > bonus::freeSeconds(player) * 1000LL)
        return player.jobs.report(Job::Rubble);
    player.jobs.end(Job::Rubble);
    player.jobs.report(Job::Rubble);
    sendState(player, request["pos"].toInt(), Rubble::Reward);
}

void cancel(Player& player, const Value& request)
{
    require(player.jobs.isNamedBy(Job::Rubble, request), "job_over");
    player.jobs.end(Job::Rubble);
    player.jobs.report(Job::Rubble);
    // The plot returns to Standing, so clearing it again starts from the full time.
    sendState(player, request["pos"].toInt(), Rubble::Standing);
}

void collect(Player& player, const Value& request)
{
    const int pos = request["pos"].toInt();
    require(City::isPlot(pos) && player.city.rubbleType(pos), "not_possible");
    require(player.city.rubble(pos) == Rubble::Reward, "changed_meanwhile");
    // Marked as cleared before anything is given, so a repeated request fails the test above and
    // the reward isn't given twice.
    sendState(player, pos, Rubble::Cleared);
    // Read after the change of state, which relies on the plot keeping its type of rubble once
    // cleared.
    const Value& row = rowAt(player, pos);
    reward::resources(player, row["reward_resouce"]);
    reward::items(player, Value::list({row["item_id"], row["item_count"]}));
}

} // namespace

void rubbleHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_DISMANTLE_GARBAGE, &clear);
    table.on(Protocol::C_INSTANT_DISMANTLE_GARBAGE, &clearAtOnce);
    table.on(Protocol::C_DISMANTLE_GARBAGE_COMPLETE, &done);
    table.on(Protocol::C_CANCEL_DISMANTLE_GARBAGE, &cancel);
    table.on(Protocol::C_GET_GARBAGE_REWARD, &collect);
}

} // namespace server
