/*
 * Connects the rewards for time online and for attendance with the moments they depend on:
 * preparation of a player, login, a new day and the client's requests. Attendance is renewed
 * before it is reported, and a new day touches attendance alone. The state and its rules lie in
 * the two rule modules.
 */
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Attendance.h"
#include "localserver/rules/OnlineReward.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Events.h"
#include "protocol/Login.h"

namespace server {

namespace {

void prepare(Player& player)
{
    onlineReward::begin(player);
    attendance::renew(player);
}

void login(Player& player)
{
    onlineReward::report(player);
    attendance::report(player);
}

void newDay(Player& player)
{
    attendance::renew(player);
    attendance::report(player);
}

} // namespace

void rewardHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.atNewDay(&newDay);
    // The lambdas only drop or unpack the request, since the rule functions don't take one.
    table.on(Protocol::C_ONLINE_REWARD, [](Player& player, const Value&) { onlineReward::collect(player); });
    table.on(Protocol::C_REG, [](Player& player, const Value&) { attendance::sign(player); });
    table.on(Protocol::C_GET_ATT_REWARD,
             [](Player& player, const Value& request) { attendance::collect(player, request["id"].toInt()); });
}

} // namespace server
