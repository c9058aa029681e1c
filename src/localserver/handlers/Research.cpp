/*
 * Runs research: it can be started as a timed job, bought at once with gold, finished or
 * cancelled. Starting and buying share the same test for the next level and the same cost, and
 * buying and finishing meet in one step that raises the level and reports it. The running job
 * keeps the level it leads to and what was paid, so finishing and cancelling work from the job and
 * not from fresh calculations.
 */
#include <cmath>
#include <string>

#include "localserver/events/Scores.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/City.h"
#include "rules/Costs.h"

namespace server {

namespace {

// The form in which the client gets a research, both in the city data and after a change.
Value record(Player& player, int id) { return Value::object({{"id", id}, {"lv", player.research.of(id)}}); }

/// The tree shows only what was reported, so every research is there from the start.
void addToCity(Player& player, Value& body)
{
    Value techs = Value::list();
    for (const Value& row : player.tables.rows("techUpdate"))
        techs.push(record(player, row["id"].toInt()));
    body.set("techs", techs);
    body.set("techscd", player.jobs.list(Job::Research));
}

Cost costOf(Player& player, int id, int level)
{
    Cost cost = levelCost(player.tables.row("techUpdate", id), "cost", level);
    // The bonus shortens only the time, not the resources. The gold price of an instant research
    // uses the shortened time too.
    cost.seconds = rules::shorten(static_cast<double>(cost.seconds), bonus::of(player, Bonus::ResearchSpeed));
    return cost;
}

/// The next level of the research that a request names, if it is open.
int nextLevel(Player& player, int id)
{
    const Value& row = player.tables.row("techUpdate", id);
    require(!row.isNull(), "not_possible");
    require(player.research.of(id) < row["lv_limit"].toInt(), "max_level");
    const int level = player.research.of(id) + 1;
    const auto condition = numbers(Tables::column(player.tables.row("techCondition", id), "condition", level));
    // Conditions are pairs of id and level. The first pair names a building, later ones
    // researches: 3, 5, 12, 2 asks for building 3 at level 5 and research 12 at level 2. An odd
    // number left at the end is ignored.
    for (std::size_t i = 0; i + 1 < condition.size(); i += 2) {
        const int needed = static_cast<int>(condition[i]);
        const int reached = i == 0 ? player.city.highestLevel(needed) : player.research.of(needed);
        require(reached >= condition[i + 1], "condition_not_met");
    }
    // Needed even if the table lists no condition for this level.
    require(player.city.highestLevel(Laboratory) > 0, "condition_not_met");
    return level;
}

// The level is set first, since both the power count and the record sent below depend on it.
void reach(Player& player, int id, int level)
{
    player.research.set(id, level);
    scores::countPower(player);
    player.send(Protocol::S_BUILD_UPDATE,
                Value::object({{"techs", Value::list({record(player, id)})}, {"techscd", player.jobs.list(Job::Research)}}));
    // The hero's experience is the third number of the reward's effect for this level, counted
    // from 0.
    heroes::addExperience(player,
                          static_cast<int>(numberAt(Tables::column(player.tables.row("techReward", id), "effect", level), 2)));
}

void research(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    require(!player.jobs.running(Job::Research), "queue_full");
    const int level = nextLevel(player, id);
    const Cost cost = costOf(player, id, level);
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    // The cost goes along with the job so that cancel() can ask for what was paid, and the new
    // level so that done() needn't work it out.
    player.jobs.start(Job::Research, Value::object({{"id", id}, {"newlv", level}}), cost.seconds, cost);
    player.stock.report();
    player.jobs.report(Job::Research);
}

void researchAtOnce(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    const int level = nextLevel(player, id);
    // Another research may be running, but not this one: its job would later set the level already
    // bought. With 7 running, 8 can be bought and 7 can't.
    require(!player.jobs.running(Job::Research) || !player.jobs.subject(Job::Research)["id"].equals(id), "queue_full");
    const Cost cost = costOf(player, id, level);
    // The price of missing resources must be worked out before take() changes the stock.
    player.stock.payGold(price::ofTime(player.tables, cost.seconds) + price::ofMissing(player, cost));
    player.stock.take(cost);
    player.stock.report();
    reach(player, id, level);
}

// A request that doesn't name the running job is dropped without an answer. If the time isn't up,
// the job is reported so that the client can correct its countdown.
void done(Player& player, const Value& request)
{
    if (!player.jobs.isNamedBy(Job::Research, request))
        return;
    if (!player.jobs.done(Job::Research))
        return player.jobs.report(Job::Research);
    // Read before the job ends, as the subject belongs to the job.
    const int level = player.jobs.subject(Job::Research)["newlv"].toInt();
    player.jobs.end(Job::Research);
    reach(player, request["id"].toInt(), level);
}

void cancel(Player& player, const Value& request)
{
    require(player.jobs.isNamedBy(Job::Research, request), "job_over");
    // What was paid is asked for while the job still exists, then the job ends.
    player.stock.add(player.jobs.paid(Job::Research));
    player.stock.report();
    player.jobs.end(Job::Research);
    player.jobs.reportCancelled(Job::Research);
}

} // namespace

void researchHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_UPGRADE_TECH, &research);
    table.on(Protocol::C_INSTANT_RESEARCH, &researchAtOnce);
    table.on(Protocol::C_UPGRADE_TECH_COMPLETE, &done);
    table.on(Protocol::C_TECH_UPGRADE_CANCEL, &cancel);
}

} // namespace server
