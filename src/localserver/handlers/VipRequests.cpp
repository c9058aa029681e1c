/*
 * Greets a player for VIP during preparation and again when a new day begins.
 */
#include "localserver/rules/Vip.h"

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/service/HandlerTable.h"

namespace server {

namespace {

void newDay(Player& player)
{
    // Runs first, so that the two profile fields go out as they stand after the greeting.
    vip::greet(player);
    player.sendProfile({"loginday", "loginpoint"});
}

} // namespace

void vipHandlers(HandlerTable& table)
{
    table.prepare(&vip::greet);
    table.atNewDay(&newDay);
}

} // namespace server
