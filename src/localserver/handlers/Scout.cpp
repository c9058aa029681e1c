#include "localserver/HandlerTable.h"
#include "localserver/Player.h"
#include "localserver/Refusal.h"
#include "localserver/handlers/Handlers.h"

namespace server {

namespace {

constexpr int kSeconds = 60;
constexpr int kMoney = 100;

void addToCity(Player& player, Value& body) { body.set("scoutcd", player.jobs.list(Job::Scout)); }

void ask(Player& player, const Value&)
{
    player.send(Protocol::S_MAP_SCOUT, Value::object({{"time", kSeconds}, {"cost", kMoney}}));
}

void scout(Player& player, const Value&)
{
    require(player.part("techs")["1"].toInt() > 0, "condition_not_met");
    require(!player.jobs.running(Job::Scout), "queue_full");
    Cost cost;
    cost.amounts[Money] = kMoney;
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    player.stock.report();
    const int id = player.state["lastScout"].toInt() + 1;
    player.state.set("lastScout", id);
    player.jobs.start(Job::Scout, Value::object({{"id", id}}), kSeconds, cost);
    player.jobs.report(Job::Scout);
}

void done(Player& player, const Value&)
{
    if (player.jobs.done(Job::Scout))
        player.jobs.end(Job::Scout);
    player.jobs.report(Job::Scout);
}

} // namespace

void scoutHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_MAP_SCOUT, &ask);
    table.on(Protocol::C_SURE_SCOUT, &scout);
    table.on(Protocol::C_SCOUT__TIME_UP, &done);
}

} // namespace server
