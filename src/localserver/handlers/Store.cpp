#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Shop.h"
#include "localserver/service/HandlerTable.h"

namespace server {

namespace {

void limitedChanged(Player& player)
{
    const Value offers = shop::limited(player);
    if (shop::limitedOpen())
        return player.send(Protocol::S_PAY_INFO, Value::object({{"addList", offers}}));
    Value over = Value::list();
    for (const Value& offer : offers.items())
        over.push(offer["pid"]);
    player.send(Protocol::S_PAY_INFO, Value::object({{"overList", over}}));
}

/// Tells a player who stays when limited offers begin and end.
void watchClock(Player& player)
{
    player.server.after(static_cast<double>(shop::nextChange() - now()), [&server = player.server, uid = player.uid] {
        const Ref<Player> player = server.player(uid);
        if (!player || !player->online())
            return;
        shop::renew(*player);
        player->send(Protocol::S_RECHARGE_RANK, shop::ranks(*player));
        limitedChanged(*player);
        watchClock(*player);
    });
}

void login(Player& player)
{
    player.send(Protocol::S_PAY_INFO, Value::object({{"list", shop::catalogue(player)}}));
    player.send(Protocol::S_RECHARGE_RANK, shop::ranks(player));
    watchClock(player);
}

/// Nothing is given without a receipt.
void buyUntested(Player&, const Value&) { throw Refusal{"not_possible"}; }

} // namespace

void storeHandlers(HandlerTable& table)
{
    table.prepare(&shop::renew);
    table.atLogin(&login);
    table.on(Protocol::C_TEST_PAY, &buyUntested);
}

} // namespace server
