/*
 * Serves the production of traps by handing each request to one shared Production record, which
 * holds what sets traps apart from other goods. The handlers here are thin: they pass on the
 * player and the request, and only the counts are put together in this place, both for the city
 * data and for an answer of their own.
 */
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Production.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Troops.h"

namespace server {

namespace {

// The city data carries the running jobs beside the counts, whereas send gives the counts alone.
void addToCity(Player& player, Value& body)
{
    body.set("traps", Counts(player, Counts::Traps).list());
    body.set("trapcd", player.jobs.list(Job::Traps));
}

void send(Player& player)
{
    player.send(Protocol::S_SEND_TRAP, Value::object({{"traps", Counts(player, Counts::Traps).list()}}));
}

// One record serves every player, so it is const and gets the player with each call. It has to
// stand below send, whose address it takes.
const Production kTraps{Job::Traps, Counts::Traps, "trap", "trap", "cost", Wall, false, Bonus::TrapSpeed, &send};

} // namespace

void trapHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_GET_TRAP, [](Player& player, const Value&) { send(player); });
    table.on(Protocol::C_PRODUCE_TRAP, [](Player& player, const Value& request) { kTraps.start(player, request); });
    table.on(Protocol::C_INSTAND_TIME_TRAP, [](Player& player, const Value& request) { kTraps.startAtOnce(player, request); });
    table.on(Protocol::C_PRODUCE_TRAP_DONE, [](Player& player, const Value& request) { kTraps.done(player, request); });
    table.on(Protocol::C_CANCLE_TRAP, [](Player& player, const Value& request) { kTraps.cancel(player, request); });
    table.on(Protocol::C_DESTORY_TRAP, [](Player& player, const Value& request) { kTraps.dismiss(player, request); });
}

} // namespace server
