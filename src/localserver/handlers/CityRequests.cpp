/*
 * Builds, upgrades, removes and moves the buildings of a base. A slow job is started by build or
 * remove, waits in the single Build queue, and ends when the client reports it in jobDone, or
 * earlier by cancel; finishFree only makes it due. instantBuild skips the queue and pays gold
 * instead. The job's subject carries the plot, the building and both levels from start to end, so
 * its fields must agree between these functions. At login the whole city is sent, with parts that
 * other handlers add.
 */
#include "localserver/rules/City.h"

#include <algorithm>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/events/Scores.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/City.h"
#include "rules/Costs.h"

namespace server {

namespace {

/// Kinds of building jobs, as messages number them.
enum JobType { NewBuilding = 1, Upgrade = 2, Removal = 3 };

// Each entry is plot, building and level.
constexpr Building kFirstBuildings[] = {
    {1, Bookshelf, 1},        {3, MeetingHall, 1},     {5, Bed, 1},       {26, Wall, 1},     {27, WatchTower, 1},
    {102, VegetableField, 1}, {111, RainCollector, 1}, {113, WoodSaw, 1}, {114, Smelter, 1},
};
constexpr int kGuidePlot = 101; // where the guide has a player build

void prepare(Player& player)
{
    // No buildings at all means a new base, so this is done only once.
    if (player.part("builds").empty()) {
        const bool guided = player.server.options().guide == "1-1"; // he builds his first field himself
        for (const Building& building : kFirstBuildings)
            if (!guided || building.id != VegetableField)
                player.city.put(building);
        // Cleared for every new base, guided or not.
        player.city.setRubble(kGuidePlot, Rubble::Cleared);
    }
    player.stock.begin();
}

void login(Player& player)
{
    Value builds = Value::list();
    for (const Building& building : player.city.buildings())
        builds.push(building.record());
    Value body = player.stock.record();
    body.set("builds", builds);
    body.set("buildscd", player.jobs.list(Job::Build));
    // Other handlers registered these with inCityData. They run last and write into the same body,
    // so their keys must differ from those above.
    for (const auto part : player.server.handlers().cityParts())
        part(player, body);
    player.send(Protocol::S_BUILD_DATA, body);
}

/// What a building asks for to reach a level, once all the rules of the base allow it.
struct Step {
    Building building; ///< as it stands; level 0 on an empty plot
    int level;         ///< to be reached
};

// The common gate of build and instantBuild: it changes nothing and refuses whatever the rules of
// the base forbid.
Step nextStep(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    const int pos = request["pos"].toInt();
    const Value& row = player.tables.row("buildings", id);
    require(!row.isNull() && City::isPlot(pos), "not_possible");
    const auto standing = player.city.at(pos);
    if (standing) {
        // The request names both plot and building; if they disagree, the client's view of the
        // base is outdated or wrong.
        require(standing->id == id, "not_possible");
        require(standing->lv > 0, "changed_meanwhile"); // it was begun just now
        require(standing->lv < row["maxLv"].toInt(), "max_level");
    } else {
        // The table marks buildings for the inner part with cityId 1 and those for outside with 2.
        // The limit on their number matters only for new ones, as an upgrade adds none.
        require(player.city.isFree(pos) && row["cityId"].toInt() == (City::isInner(pos) ? 1 : 2), "not_possible");
        require(player.city.count(id) < row["maxNum"].toInt(), "not_possible");
    }
    // An upgrade goes one level up, from 4 to 5 for example; an empty plot starts at 0 and aims
    // for 1.
    const Step step{standing.value_or(Building{pos, id, 0}), standing ? standing->lv + 1 : 1};
    require(player.city.conditionMet(id, step.level), "condition_not_met");
    return step;
}

/// With the seconds that the builders take with all their bonuses.
Cost costOf(const Player& player, int type, int level)
{
    Cost cost = player.city.cost(type, level);
    // Only the time gets shorter; the resources stay as the table has them.
    cost.seconds = rules::shorten(static_cast<double>(cost.seconds), bonus::of(player, Bonus::ConstructionSpeed));
    return cost;
}

/// Some levels of the meeting hall bring resources and items.
void rewardHall(Player& player, int level)
{
    for (const Value& row : player.tables.rows("levelupReward")) {
        // The first row for this level is the only one paid out, and a level without a row brings
        // nothing.
        if (row["level"].toInt() != level)
            continue;
        reward::resources(player, row["resReward"]);
        reward::items(player, row["itemReward"]);
        return;
    }
}

void reach(Player& player, const Building& building, bool instant)
{
    // The building must stand at its new level before the power is counted.
    player.city.put(building);
    scores::countPower(player);
    Value body = Value::object({{"builds", Value::list({building.record()})}});
    if (instant)
        body.set("instantBuilds", 1);
    player.send(Protocol::S_BUILD_UPDATE, body);
    // Level 1 is reached once per building, so upgrades don't add to this count.
    if (building.lv == 1)
        player.count("built", building.id);
    if (building.id == MeetingHall)
        rewardHall(player, building.lv);
}

void sendJob(Player& player)
{
    // The same message as at login, but without the list of buildings.
    Value body = player.stock.record();
    body.set("buildscd", player.jobs.list(Job::Build));
    player.send(Protocol::S_BUILD_DATA, body);
}

void build(Player& player, const Value& request)
{
    // One job at a time, of whatever type.
    require(!player.jobs.running(Job::Build), "queue_full");
    const Step step = nextStep(player, request);
    const Cost cost = costOf(player, step.building.id, step.level);
    const auto items = player.city.itemsFor(step.building.id, step.level);
    require(player.stock.covers(cost), "not_enough_resource");
    std::vector<std::pair<int, int>> used;
    // Items are only checked and noted here, with negative counts for items.add. Nothing is taken
    // until the last of them has passed.
    for (const auto& [item, count] : items) {
        require(player.items.count(item) >= count, "not_enough_item");
        used.emplace_back(item, -count);
    }

    player.stock.take(cost);
    player.items.add(used);
    if (step.building.lv == 0)
        player.city.put(step.building);
    const int type = step.building.lv == 0 ? NewBuilding : Upgrade;
    const Value subject = Value::object(
        {{"id", step.building.id}, {"pos", step.building.pos}, {"type", type}, {"clv", step.building.lv}, {"newlv", step.level}});
    // The cost is handed over with the job, so that cancel can give it back from jobs.paid.
    player.jobs.start(Job::Build, subject, cost.seconds, cost);
    sendJob(player);
}

void instantBuild(Player& player, const Value& request)
{
    const Step step = nextStep(player, request);
    // Another plot's job may go on; only the one on this very plot stands in the way, as it would
    // later set its own level here.
    const bool busy = player.jobs.running(Job::Build) && player.jobs.subject(Job::Build)["pos"].toInt() == step.building.pos;
    require(!busy, "queue_full");
    const Cost cost = costOf(player, step.building.id, step.level);
    // The gold covers three things: the whole building time, missing resources and, below, missing
    // items.
    std::int64_t gold = price::ofTime(player.tables, cost.seconds) + price::ofMissing(player, cost);
    std::vector<std::pair<int, int>> used;
    for (const auto& [item, count] : player.city.itemsFor(step.building.id, step.level)) {
        const int owned = player.items.count(item);
        gold += price::ofItem(player.tables, item, count, owned);
        // Takes no more than there is. Of 5 asked for with 3 owned, 3 are taken, and ofItem is
        // told both numbers to price the rest.
        used.emplace_back(item, -std::min(owned, count));
    }

    // Gold is charged first, so a refusal here leaves resources, items and the building untouched.
    player.stock.payGold(gold);
    player.stock.take(cost);
    player.items.add(used);
    player.stock.report();
    reach(player, {step.building.pos, step.building.id, step.level}, true);
}

void remove(Player& player, const Value& request)
{
    const int pos = request["pos"].toInt();
    const auto standing = player.city.at(pos);
    require(standing && standing->id == request["id"].toInt() && standing->lv > 0, "not_possible");
    // Only buildings marked with 2 in this column may be removed.
    require(player.tables.row("buildings", standing->id)["remove"].toInt() == 2, "not_possible");
    // A laboratory can't go while research is running.
    require(standing->id != Laboratory || !player.jobs.running(Job::Research), "research_running");
    require(!player.jobs.running(Job::Build), "queue_full");

    const Value subject = Value::object(
        {{"id", standing->id}, {"pos", pos}, {"type", static_cast<int>(Removal)}, {"clv", standing->lv}, {"newlv", 0}});
    // Removal takes as long as building the present level would, bonuses included. The empty cost
    // means that nothing was paid, so cancel returns no resources. The building stands until
    // jobDone clears it.
    player.jobs.start(Job::Build, subject, costOf(player, standing->id, standing->lv).seconds, {});
    sendJob(player);
}

void jobDone(Player& player, const Value& request)
{
    // Read before the job ends, since it is needed afterwards.
    const Value subject = player.jobs.subject(Job::Build);
    // A report about some other job is ignored without a refusal, unlike in finishFree and cancel.
    if (!player.jobs.isNamedBy(Job::Build, request))
        return;
    // The client's clock may run ahead of the server's; it then gets the state of the job again.
    if (!player.jobs.done(Job::Build))
        return player.jobs.report(Job::Build);
    player.jobs.end(Job::Build);
    const Building building{subject["pos"].toInt(), subject["id"].toInt(), subject["newlv"].toInt()};
    if (subject["type"].toInt() != Removal)
        return reach(player, building, false);
    player.city.clear(building.pos);
    // The subject's newlv is 0 for a removal, and this record at level 0 tells the client that the
    // plot is empty.
    player.send(Protocol::S_BUILD_UPDATE, Value::object({{"builds", Value::list({building.record()})}}));
}

void finishFree(Player& player, const Value& request)
{
    require(player.jobs.isNamedBy(Job::Build, request), "job_over");
    // Remaining time is in milliseconds, the free time in seconds: 300 free seconds allow up to
    // 300000 ms. The long constant makes the product too wide to overflow an int.
    require(player.jobs.remaining(Job::Build) <= bonus::freeSeconds(player) * 1000LL, "not_possible");
    player.jobs.finishNow(Job::Build);
    player.jobs.report(Job::Build); // the client answers with its report that the job is done
}

void cancel(Player& player, const Value& request)
{
    const Value subject = player.jobs.subject(Job::Build);
    require(player.jobs.isNamedBy(Job::Build, request), "job_over");
    // The subject and what was paid are both fetched before the job is ended.
    const Cost paid = player.jobs.paid(Job::Build);
    player.jobs.end(Job::Build);
    // Takes away the level 0 building that build put there. An upgrade needs nothing undone, as
    // the old level stays in place until the job is done.
    if (subject["type"].toInt() == NewBuilding)
        player.city.clear(subject["pos"].toInt());
    // The paid cost doesn't include items, so they are worked out again from the building and the
    // level it was to reach.
    player.items.add(player.city.itemsFor(subject["id"].toInt(), subject["newlv"].toInt()));
    player.stock.add(paid);
    player.stock.report();
    player.send(Protocol::S_QUEUE_CANEL, Value::object({{"cdtype", 1}}));
}

// An empty plot isn't fixed, so a free target can be tested like an occupied one.
bool isFixed(const std::optional<Building>& building)
{
    return building && (building->id == MeetingHall || building->id == Wall || building->id == WatchTower);
}

/// Moves a building to a free plot, or swaps two.
void move(Player& player, const Value& request)
{
    const int from = request["spos"].toInt();
    const int to = request["epos"].toInt();
    const auto moved = player.city.at(from);
    const auto other = player.city.at(to);
    require(moved && from != to && !isFixed(moved) && !isFixed(other), "not_possible");
    // Buildings stay in their part, inner or outer, as nextStep demands when they are built.
    require(City::isPlot(to) && City::isInner(from) == City::isInner(to), "not_possible");
    require(other || player.city.isFree(to), "not_possible");

    // Both buildings were copied above, so clearing and overwriting the plots loses neither of
    // them.
    player.city.clear(from);
    player.city.put({to, moved->id, moved->lv});
    if (other)
        player.city.put({from, other->id, other->lv});
    Value subject = player.jobs.subject(Job::Build);
    const int jobPos = subject["pos"].toInt();
    const bool jobMoved = player.jobs.running(Job::Build) && (jobPos == from || jobPos == to);
    if (jobMoved)
        subject.set("pos", jobPos == from ? to : from);

    // A building at level 0 means an emptied plot here; one under its first construction comes with its job alone.
    Value builds = Value::list();
    for (const int pos : {from, to}) {
        // For a first construction moved to a free plot, the old plot is sent as empty and the new
        // one is left out. If a swap brings such a building to the plot moved from, that plot is
        // sent as empty, so that the client drops what it showed there.
        const auto building = player.city.at(pos);
        if (!building || building->lv > 0)
            builds.push(building.value_or(Building{pos, 0, 0}).record());
        else if (pos == from)
            builds.push(Building{pos, 0, 0}.record());
    }
    player.send(Protocol::S_BUILD_UPDATE, Value::object({{"builds", builds}}));
    if (jobMoved)
        player.jobs.report(Job::Build);
}

} // namespace

// Enters the hooks for a new or returning player and the requests. Data for the city from other
// handlers comes through the table, not from here.
void cityHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.on(Protocol::C_UPBUILD, &build);
    table.on(Protocol::C_INSTANT_BUILD, &instantBuild);
    table.on(Protocol::C_DECONSTRUCT_BUILDING, &remove);
    table.on(Protocol::C_UPBUILD_DONE, &jobDone);
    table.on(Protocol::C_BUILDING_FREE, &finishFree);
    table.on(Protocol::C_CACEL_BUILDING_QUEUE, &cancel);
    table.on(Protocol::C_SWITCH_BUILDING, &move);
}

} // namespace server
