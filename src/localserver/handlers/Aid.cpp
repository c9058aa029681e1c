/*
 * Answers the requests by which members of an alliance support each other: asking for and giving
 * help, sending resources and opening gifts. The functions here mostly unpack a request and pass
 * it on; the rules are kept in helps, caravans and gifts. aidHandlers enters them in the table,
 * along with hooks for the login, for the badges and for the time after a request, when helps that
 * are over get pruned.
 */
#include <algorithm>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Caravans.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/alliances/Helps.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Alliance.h"
#include "protocol/Map.h"

namespace server {

namespace {

void askForHelp(Player& player, const Value& request) { helps::ask(player, request["type"].toInt(), request["id"]); }

void help(Player& player, const Value& request)
{
    helps::give(player.server, player.server.alliances().own(player), player.uid, request["username"].toText(),
                request["type"].toInt());
    player.send(Protocol::S_ALLIANCE_ONE_HELP, Value::object());
}

void helpAll(Player& player, const Value&)
{
    helps::giveAll(player);
    player.send(Protocol::S_ALLIANCE_HELP_ALL, Value::object());
}

void getWay(Player& player, const Value& request)
{
    const std::string ally = request["username"].toText();
    player.send(Protocol::S_REQ_MARCH_TIME, Value::object({{"username", ally}, {"time", caravans::seconds(player, ally)}}));
}

void sendResources(Player& player, const Value& request)
{
    // The request lists its amounts in this order, while Load is indexed by Resource: res[1] goes
    // to load[Iron], whatever number Iron has. The loop runs to the size of Load, so this needs an
    // entry for each place there.
    constexpr Resource order[] = {Food, Iron, Water, Wood, Money}; // of the request
    caravans::Load load{};
    for (std::size_t i = 0; i < load.size(); ++i)
        load[order[i]] = request["res"][i].toInt();
    caravans::send(player, request["username"].toText(), load);
}

void getGifts(Player& player, const Value&) { gifts::sendList(player); }
void openGift(Player& player, const Value& request) { gifts::open(player, request["uid"].toText()); }
void clearGifts(Player& player, const Value& request) { gifts::clear(player, request["uid"].toText()); }

void login(Player& player)
{
    if (player.server.alliances().of(player.uid))
        helps::sendList(player);
}

void countGiftsAndHelps(Player& player, Value& badges)
{
    const Alliance* alliance = std::as_const(player.server.alliances()).of(player.uid);
    // Without an alliance both badges are set to 0 rather than left out.
    badges.set("legion", alliance ? gifts::waiting(player) : 0);
    badges.set("legionHelp", alliance ? helps::open(player, *alliance) : 0);
}

/// Jobs end by requests, too.
void endHelps(Player& player)
{
    Alliances& alliances = player.server.alliances();
    // The const lookup is enough for the check; the mutable alliance is fetched only once there is
    // something to prune.
    if (const Alliance* alliance = std::as_const(alliances).of(player.uid);
        alliance && helps::anyIsOver(player.server, *alliance))
        helps::prune(player.server, *alliances.of(player.uid));
}

} // namespace

void aidHandlers(HandlerTable& table)
{
    table.atLogin(&login);
    table.inBadges(&countGiftsAndHelps);
    table.afterRequest(&endHelps);
    table.on(Protocol::C_QUEUE_ADD_HELP, &askForHelp);
    table.on(Protocol::C_QUEUE_HELP, &help);
    table.on(Protocol::C_QUEUE_HELP_ALL, &helpAll);
    table.on(Protocol::C_REQ_MARCH_TIME, &getWay);
    table.on(Protocol::C_ALLIANCE_RESOURCE_HELP, &sendResources);
    table.on(Protocol::C_GET_ALLIANCE_GIFT_List, &getGifts);
    table.on(Protocol::C_OEPN_GIFT_BOX, &openGift);
    table.on(Protocol::C_CLAER_GIFT, &clearGifts);
}

} // namespace server
