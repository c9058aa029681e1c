/*
 * Answers a player's questions about rallies and defences: the current lists, the details of one
 * war, past battles and the guests who stay with him. The wars functions gather the data from the
 * shared world, while the handlers here check the request and wrap the result in its message.
 * Login and the badge count draw on the same functions.
 */
#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"
#include "protocol/War.h"

namespace server {

namespace {

void login(Player& player) { wars::show(player.server.world(), player); }

void countWars(Player& player, Value& badges) { badges.set("rally_RD", wars::count(player.server.world(), player.uid)); }

// The number is checked before the cast, so no value of Side comes out that the callers do not
// handle.
wars::Side sideOf(const Value& number)
{
    require(number.toInt() == wars::Rallies || number.toInt() == wars::Defences, "not_possible");
    return static_cast<wars::Side>(number.toInt());
}

void getWars(Player& player, const Value& request)
{
    const wars::Side side = sideOf(request["type"]);
    player.server.alliances().own(player);
    // The key follows the side: rallies are sent as "attList", defences as "defList".
    player.send(Protocol::S_WAR_LIST, Value::object({{side == wars::Rallies ? "attList" : "defList",
                                                      wars::list(player.server.world(), player.uid, side)}}));
}

void getDetails(Player& player, const Value& request)
{
    World& world = player.server.world();
    player.server.alliances().own(player);
    const March* war = std::as_const(world.marches).find(request["mid"].toText());
    // Rallies are tried first, so a march that concerns the player on both sides is told as a
    // rally. An unknown id leaves war null, which fails both rounds and ends in the same refusal
    // as a war that is none of his.
    for (const wars::Side side : {wars::Rallies, wars::Defences})
        if (war && wars::concerns(world, *war, player.uid, side))
            return player.send(Protocol::S_WAR_HELP_LIST, wars::details(world, *war, side));
    throw Refusal{"not_found"};
}

void getBattles(Player& player, const Value& request)
{
    const wars::Side side = sideOf(request["view_type"]);
    player.server.alliances().own(player);
    player.send(
        Protocol::S_ALLIANCE_BATTLE_LOG_STATE,
        Value::object({{"view_type", static_cast<int>(side)}, {"info", wars::battles(player.server.world(), player.uid, side)}}));
}

void getGuests(Player& player, const Value&) { wars::sendGuests(player.server.world(), player.uid); }

void sendGuestsHome(Player& player, const Value&)
{
    World& world = player.server.world();
    for (March* march : world.marches.guestsOf(player.uid))
        world.marches.returnHome(*march);
    // Sent after the loop, so that the client sees the guests as they stand once the marches have
    // been turned back. It goes out even if there were none.
    wars::sendGuests(world, player.uid);
}

} // namespace

void warHandlers(HandlerTable& table)
{
    table.atLogin(&login);
    table.inBadges(&countWars);
    table.on(Protocol::C_WAR_LIST, &getWars);
    table.on(Protocol::C_WAR_HELP_LIST, &getDetails);
    table.on(Protocol::C_ALLIANCE_BATTLE_LOG_STATE, &getBattles);
    table.on(Protocol::C_NORMAL_HELP_LIST, &getGuests);
    table.on(Protocol::C_SEND_BACK_ARMY, &sendGuestsHome);
}

} // namespace server
