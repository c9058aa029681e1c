/*
 * Makes troops and traps, either as a timed job or at once for gold. Both ways pass through order,
 * which checks a request and works out its cost without changing anything. start then pays and
 * leaves a job that done or cancel ends; startAtOnce adds the units straight away. After a change
 * in the counts, send tells the client.
 */
#include "localserver/rules/Production.h"

#include <algorithm>

#include "localserver/events/Scores.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "rules/Costs.h"
#include "rules/Limits.h"

namespace server {

namespace {

// Called when units are finished and not when they are ordered, so a cancelled job scores nothing.
void add(Player& player, const Production& line, int id, int count)
{
    Counts(player, line.part).add(id, count);
    scores::count(player, line.job == Job::Traps ? Deed::ProduceTrap : Deed::ProduceVehicle, count);
}

} // namespace

/// The cost and time of what a request orders, if the player may make it.
Cost Production::order(Player& player, const Value& request) const
{
    const int id = request["id"].toInt();
    const std::int64_t count = request["num"].toInt();
    const Value& row = player.tables.row(costTable, id);
    require(!row.isNull() && !player.tables.row(unitTable, id).isNull(), "not_possible");
    // The cost is multiplied by the count, so zero or a negative number must not get further.
    require(count > 0, "not_possible");
    require(count <= rules::roomOf(Figures(player), building), "no_room");
    // The condition holds a tech id and the level it needs; an id of 0 or less means that nothing
    // is needed.
    const int tech = static_cast<int>(numberAt(row["condition"], 0));
    const int level = player.research.of(tech);
    require(tech <= 0 || level >= numberAt(row["condition"], 1), "condition_not_met");

    Cost cost;
    for (std::size_t i = 0; i < 5; ++i)
        cost.amounts[i] = count * static_cast<std::int64_t>(numberAt(row[costColumn], i));
    // The column lists five resource amounts and then the seconds for one unit. Ten units of 30
    // seconds take 300 before the bonus shortens them.
    cost.seconds =
        rules::shorten(static_cast<double>(count) * static_cast<int>(numberAt(row[costColumn], 5)), bonus::of(player, speed));
    require(player.stock.covers(cost), "not_enough_resource");
    return cost;
}

void Production::start(Player& player, const Value& request) const
{
    require(!player.jobs.running(job), "queue_full");
    const Cost cost = order(player, request);
    player.stock.take(cost);
    player.stock.report();
    // The job keeps the order for done and the cost for cancel, which gives it back.
    player.jobs.start(job, Value::object({{"id", request["id"].toInt()}, {"num", request["num"].toInt()}}), cost.seconds, cost);
    player.jobs.report(job);
}

void Production::startAtOnce(Player& player, const Value& request) const
{
    require(instantWhileBusy || !player.jobs.running(job), "queue_full");
    const Cost cost = order(player, request);
    // The price is for the time already shortened by the bonus.
    player.stock.payGold(price::ofTime(player.tables, cost.seconds));
    player.stock.take(cost);
    player.stock.report();
    add(player, *this, request["id"].toInt(), request["num"].toInt());
    send(player);
}

void Production::done(Player& player, const Value& request) const
{
    // A request that names another job is ignored here, while cancel refuses it.
    if (!player.jobs.isNamedBy(job, request))
        return;
    // If the client asks too early, nothing is made and the report below tells it how the job
    // stands.
    if (player.jobs.done(job)) {
        // Must be read before the job ends.
        const Value made = player.jobs.subject(job);
        add(player, *this, made["id"].toInt(), made["num"].toInt());
        player.jobs.end(job);
        send(player);
    }
    player.jobs.report(job);
}

void Production::cancel(Player& player, const Value& request) const
{
    require(player.jobs.isNamedBy(job, request), "job_over");
    // Also before the end of the job, which holds what was paid.
    player.stock.add(player.jobs.paid(job));
    player.stock.report();
    player.jobs.end(job);
    player.jobs.reportCancelled(job);
}

void Production::dismiss(Player& player, const Value& request) const
{
    Counts counts(player, part);
    const int id = request["id"].toInt();
    // Asking for 50 with 30 left dismisses 30. A negative number is refused below, as it would add
    // units. Nothing is paid back.
    const int count = std::min(request["num"].toInt(), counts.of(id));
    require(count > 0, "not_enough_troops");
    counts.add(id, -count);
    send(player);
}

} // namespace server
