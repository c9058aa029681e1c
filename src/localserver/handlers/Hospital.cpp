/*
 * Cures wounded units, either as a job that takes time or at once for gold. Both ways choose the
 * units, price them, take the payment and remove them from the wounded. A job keeps its units in
 * the state under "healing", where they count neither as wounded nor as troops, until done() makes
 * them troops or cancel() returns them to the wounded. There is one such list, so only one cure
 * may run at a time.
 */
#include <cmath>
#include <set>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Army.h"
#include "protocol/Troops.h"
#include "rules/Costs.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

// Uses the same key "cure" as sendWounded(), so the list has one form in both messages.
void addToCity(Player& player, Value& body)
{
    body.set("cure", Counts(player, Counts::Wounded).list());
    body.set("curecd", player.jobs.list(Job::Heal));
}

void sendWounded(Player& player)
{
    player.send(Protocol::S_UPDATE_WOUNDED_SOLIDER, Value::object({{"cure", Counts(player, Counts::Wounded).list()}}));
}

// repairOf() gives the amounts for one unit by its tier, and these are multiplied by the count: 3
// units at 40 add 120. The sum goes through repairCost() once for the whole order, together with
// the bonus on speed.
Cost costOf(const Player& player, const Value& units)
{
    rules::Amounts sums{};
    for (const Value& unit : units.items()) {
        const Value& made = player.tables.row("bulletcondition", unit["id"].toInt())["cost1"];
        const rules::Amounts one =
            rules::repairOf(amountsOf(made), player.tables.row("bulletData", unit["id"].toInt())["tier"].toInt());
        for (std::size_t i = 0; i < sums.size(); ++i)
            sums[i] += one[i] * unit["count"].toInt();
    }
    return rules::repairCost(sums, bonus::of(player, Bonus::RepairSpeed));
}

/// The units of a request, if they are wounded and the hospitals hold so many.
Value chosen(Player& player, const Value& request)
{
    const Counts wounded(player, Counts::Wounded);
    Value units = Value::list();
    std::set<int> seen;
    // A double, because counts from the request could overflow an int when added.
    double sum = 0;
    for (const Value& unit : request["bullet"].items()) {
        const int id = unit["id"].toInt();
        const int count = unit["count"].toInt();
        // A unit may be named once only. With 8 wounded, two entries of 5 would each pass the next
        // check and together take 10.
        require(count > 0 && seen.insert(id).second, "not_possible");
        require(count <= wounded.of(id), "changed_meanwhile");
        // Rebuilt from the two checked fields, since this list may be stored in the state;
        // whatever else the client sent is dropped.
        units.push(Value::object({{"id", id}, {"count", count}}));
        sum += count;
    }
    require(!units.empty(), "not_possible");
    require(sum <= rules::roomOf(Figures(player), Hospital), "no_room");
    return units;
}

void heal(Player& player, const Value& units)
{
    Counts troops(player, Counts::Troops);
    for (const Value& unit : units.items())
        troops.add(unit["id"].toInt(), unit["count"].toInt());
    army::report(player);
}

// The sign is -1 when a cure takes the units and 1 when a cancelled one gives them back.
void takeWounded(Player& player, const Value& units, int sign)
{
    Counts wounded(player, Counts::Wounded);
    for (const Value& unit : units.items())
        wounded.add(unit["id"].toInt(), sign * unit["count"].toInt());
    sendWounded(player);
}

void start(Player& player, const Value& request)
{
    // Must come before "healing" is written, or the units of the running cure would be lost.
    require(!player.jobs.running(Job::Heal), "queue_full");
    const Value units = chosen(player, request);
    const Cost cost = costOf(player, units);
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    player.stock.report();
    takeWounded(player, units, -1);
    player.state.set("healing", units);
    // Each cure gets the next number, so a late request that names an earlier one can be told from
    // the running job.
    const int id = player.state["lastHeal"].toInt() + 1;
    player.state.set("lastHeal", id);
    // The cost is handed to the job as well, as cancel() pays back from there.
    player.jobs.start(Job::Heal, Value::object({{"id", id}}), cost.seconds, cost);
    player.jobs.report(Job::Heal);
}

void startAtOnce(Player& player, const Value& request)
{
    require(!player.jobs.running(Job::Heal), "queue_full");
    const Value units = chosen(player, request);
    const Cost cost = costOf(player, units);
    require(player.stock.covers(cost), "not_enough_resource");
    // The time is paid in gold on top of the resources. Gold goes first, so a refusal at this
    // point would leave resources and wounded as they were.
    player.stock.payGold(price::ofTime(player.tables, cost.seconds));
    player.stock.take(cost);
    player.stock.report();
    takeWounded(player, units, -1);
    heal(player, units);
}

void done(Player& player, const Value& request)
{
    // A late or repeated message is passed over in silence, whereas cancel() refuses it.
    if (!player.jobs.isNamedBy(Job::Heal, request))
        return;
    // If the client's clock is ahead, the job goes on and the report below tells the client how it
    // stands.
    if (player.jobs.done(Job::Heal)) {
        player.jobs.end(Job::Heal);
        // The units must be read before the entry is removed in the next line.
        heal(player, player.state["healing"]);
        player.state.remove("healing");
    }
    player.jobs.report(Job::Heal);
    if (!player.jobs.running(Job::Heal))
        sendWounded(player); // an open panel sees who is still waiting
}

void cancel(Player& player, const Value& request)
{
    require(player.jobs.isNamedBy(Job::Heal, request), "job_over");
    // What was paid has to be read while the job still exists, so this comes before end().
    player.stock.add(player.jobs.paid(Job::Heal));
    player.stock.report();
    player.jobs.end(Job::Heal);
    player.jobs.reportCancelled(Job::Heal);
    takeWounded(player, player.state["healing"], 1);
    player.state.remove("healing");
}

} // namespace

void hospitalHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_HEAL, &start);
    table.on(Protocol::C_INSTANT_TREAT, &startAtOnce);
    table.on(Protocol::C_HEAL_COMPLETE, &done);
    table.on(Protocol::C_HEAL_CANCEL, &cancel);
}

} // namespace server
