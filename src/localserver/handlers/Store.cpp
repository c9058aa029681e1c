#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Shop.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Login.h"

namespace server {

namespace {

/// All offers, and an end to those of an earlier login that are over: the client forgets none by itself.
void sendOffers(Player& player)
{
    Value body = Value::object({{"list", shop::catalogue(player)}});
    if (!shop::limitedOpen())
        body.set("overList", shop::limited(player));
    player.send(Protocol::S_PAY_INFO, body);
    player.send(Protocol::S_RECHARGE_RANK, shop::ranks(player));
}

void newDay(Player& player)
{
    shop::renew(player);
    sendOffers(player);
}

/// Nothing is given without a receipt.
void buyUntested(Player&, const Value&) { throw Refusal{"not_possible"}; }

} // namespace

void storeHandlers(HandlerTable& table)
{
    table.prepare(&shop::renew);
    table.atLogin(&sendOffers);
    table.atNewDay(&newDay);
    table.on(Protocol::C_TEST_PAY, &buyUntested);
}

} // namespace server
