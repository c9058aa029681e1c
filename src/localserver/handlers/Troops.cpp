/*
 * Serves the production of troops through one shared Production record, to which the requests to
 * start, finish, cancel and dismiss are handed. Counts and running jobs go out with the city data,
 * while a plain request for the troops is answered by the army's own report.
 */
#include "protocol/Troops.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Production.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Army.h"

namespace server {

namespace {

void addToCity(Player& player, Value& body)
{
    body.set("bullet", Counts(player, Counts::Troops).list());
    body.set("bulletcd", player.jobs.list(Job::Troops));
}

// Holds army::report as its way to tell the client, the same function that answers C_GET_BULLET,
// so both paths send the same message. Nothing of a single player may be kept here.
const Production kTroops{Job::Troops,  Counts::Troops, "bulletData",      "bulletcondition", "cost1",
                         VehiclePlant, true,           Bonus::TroopSpeed, &army::report};

} // namespace

void troopHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_GET_BULLET, [](Player& player, const Value&) { army::report(player); });
    table.on(Protocol::C_PRODUCE_BULLET, [](Player& player, const Value& request) { kTroops.start(player, request); });
    table.on(Protocol::C_INSTAND_TIME_BULLET, [](Player& player, const Value& request) { kTroops.startAtOnce(player, request); });
    table.on(Protocol::C_GET_UPBULLET_DONE, [](Player& player, const Value& request) { kTroops.done(player, request); });
    table.on(Protocol::C_CANCLE_BULLET, [](Player& player, const Value& request) { kTroops.cancel(player, request); });
    table.on(Protocol::C_DISMISS_ARMY, [](Player& player, const Value& request) { kTroops.dismiss(player, request); });
}

} // namespace server
