/*
 * Passes the daily draw's requests on to the dailyDraw rules and sends back what terms() and
 * openBox() return. The terms go out on entering and again at a new day.
 */
#include "localserver/rules/DailyDraw.h"

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Events.h"

namespace server {

namespace {

void sendTerms(Player& player) { player.send(Protocol::S_LOGIN_DAILY, dailyDraw::terms(player)); }

void enter(Player& player, const Value&)
{
    // Runs before the terms are built, so that they show the player's state after it.
    dailyDraw::unpackForgotten(player);
    sendTerms(player);
}

void draw(Player& player, const Value& request) { dailyDraw::draw(player, request["level"].toInt()); }

void openBox(Player& player, const Value& request)
{
    // Exactly 1 asks for all; other numbers do not.
    const bool all = request["useDiamond"].toInt() == 1;
    player.send(Protocol::S_DAILY_OPEN_BOX, dailyDraw::openBox(player, request["level"], request["boxid"], all));
}

} // namespace

void drawHandlers(HandlerTable& table)
{
    table.atNewDay(&sendTerms); // to who stands at the wheel
    table.on(Protocol::C_LOGIN_DAILY, &enter);
    table.on(Protocol::C_TOUCH_CHOOSE, &draw);
    table.on(Protocol::C_DAILY_OPEN_BOX, &openBox);
}

} // namespace server
