/*
 * Sends scouts to a place on the map. The client can ask for time and cost first; the order itself
 * works the price out again, takes the money and starts the one scouting job. When the time is up,
 * the job's stored coordinates decide what is looked at.
 */
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/Scouts.h"
#include "protocol/Map.h"

namespace server {

namespace {

void addToCity(Player& player, Value& body) { body.set("scoutcd", player.jobs.list(Job::Scout)); }

// Only a quote: nothing is taken or reserved.
void ask(Player& player, const Value& request)
{
    const scouts::Price price = scouts::priceOf(player, dispatch::target(request));
    player.send(Protocol::S_MAP_SCOUT, Value::object({{"time", price.seconds}, {"cost", price.money}}));
}

void scout(Player& player, const Value& request)
{
    require(player.research.of(scouts::kScouting) > 0, "condition_not_met");
    require(!player.jobs.running(Job::Scout), "queue_full");
    const Place place = dispatch::target(request);
    // Calculated here again, so the client's idea of the price doesn't matter.
    const scouts::Price price = scouts::priceOf(player, place);
    Cost cost;
    cost.amounts[Money] = price.money;
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    player.stock.report();
    // Each job gets the next number, 5 after 4, kept in the state so that it goes on counting
    // between jobs.
    const int id = player.state["lastScout"].toInt() + 1;
    player.state.set("lastScout", id);
    player.jobs.start(Job::Scout, Value::object({{"id", id}, {"x", place.x}, {"y", place.y}}), price.seconds, cost);
    player.jobs.report(Job::Scout);
}

void done(Player& player, const Value&)
{
    if (player.jobs.done(Job::Scout)) {
        // Copied before the job ends, because the coordinates are still needed for the look
        // afterwards.
        const Value subject = player.jobs.subject(Job::Scout);
        player.jobs.end(Job::Scout);
        scouts::look(player, {subject["x"].toInt(), subject["y"].toInt()});
    }
    // Sent in both cases: it shows either that the job is gone or that it still runs.
    player.jobs.report(Job::Scout);
}

} // namespace

void scoutHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.atLogin([](Player& player) { player.jobs.report(Job::Scout); }); // the map's mark follows this message alone
    table.on(Protocol::C_MAP_SCOUT, &ask);
    table.on(Protocol::C_SURE_SCOUT, &scout);
    table.on(Protocol::C_SCOUT__TIME_UP, &done);
}

} // namespace server
