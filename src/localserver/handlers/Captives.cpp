/*
 * Handles requests about captured and fallen heroes: listing, freeing and executing captives,
 * finding one's own hero who is held elsewhere, offering a bounty and hiring back the fallen. The
 * captives functions make the changes; the code here finds the hero that a request names and sends
 * the answer. Lists of the player's own captives and graves are cut into pages by one helper.
 * After requests, captives::passTime gets its turn.
 */
#include "localserver/world/Captives.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Heroes.h"

namespace server {
namespace {

Value page(const Value& list, const Value& request, Value (*toRecord)(const Value&))
{
    // Pages count from 1, and a smaller number means the first. With 30 entries and a size of 20,
    // page 2 holds entries 20 to 29 and page 3 is empty.
    const auto size = static_cast<std::size_t>(std::clamp(request["pageSize"].toInt(), 1, 50));
    const auto from = static_cast<std::size_t>(std::max(request["page"].toInt(), 1) - 1) * size;
    Value found = Value::list();
    for (std::size_t i = from; i < std::min(from + size, list.size()); ++i)
        found.push(toRecord(list[i]));
    return found;
}

void listCage(Player& player, const Value& request)
{
    const Value held = player.state["captives"];
    // The total is that of all captives, so the client can tell how many pages there are.
    player.send(Protocol::S_PRISON_HERO_LIST,
                Value::object({{"captive", page(held, request, &captives::record)}, {"total", held.size()}}));
}

void listGraves(Player& player, const Value& request)
{
    const Value graves = player.state["graves"];
    player.send(
        Protocol::S_CEMETERY_HERO_LIST,
        Value::object({{"grave", page(graves, request, [](const Value& grave) { return grave; })}, {"total", graves.size()}}));
}

void listOfBase(Player& player, const Value& request)
{
    // Sent whole, without pages, but in the same message as the player's own cage.
    const Value held = captives::heldAt(player, Place{request["x"].toInt(), request["y"].toInt()});
    player.send(Protocol::S_PRISON_HERO_LIST, Value::object({{"captive", held}, {"total", held.size()}}));
}

void free(Player& player, const Value& request)
{
    captives::free(player, request["uid"]);
    // The changed list is the answer. It reads page and pageSize from this same request, within
    // the usual limits.
    listCage(player, request);
}

void execute(Player& player, const Value& request)
{
    captives::execute(player, request["uid"]);
    listCage(player, request);
}

void addToCity(Player& player, Value& body)
{
    // Milliseconds are rounded up to seconds, so 1200 are sent as 2. When no time is left the
    // field is missing, not 0.
    const double left = bonus::bodyLabLeft(player);
    if (left > 0)
        body.set("remainTime", std::ceil(left / 1000));
}

void findPrison(Player& player, const Value& request)
{
    const Value hero = captives::prisoner(player, request["uid"].toText());
    // The hero's record names only his captor, so the position is that of the captor's base at
    // this moment. A captor who isn't in the world is refused before his base is read.
    const auto captor = player.server.world().resident(hero["captor"].toText());
    require(captor.has_value(), "not_possible");
    player.send(Protocol::S_PRISONER_POSITION, Value::object({{"x", captor->base.x}, {"y", captor->base.y}}));
}

void addBounty(Player& player, const Value& request)
{
    // The hero is looked up by the same function as in findPrison, before any money is offered.
    captives::addBounty(player, captives::prisoner(player, request["uid"].toText()), request["money"].toInt());
    player.send(Protocol::S_OFFER_REWARD, Value::object());
}

// Looks among the fallen, not among the prisoners as the two requests above do.
void hire(Player& player, const Value& request) { captives::hire(player, captives::fallen(player, request["uid"].toText())); }

} // namespace

void captiveHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    // Called directly by the table, as it needs nothing from a request.
    table.afterRequest(&captives::passTime);
    table.on(Protocol::C_GET_PRISON_HERO_LIST, &listCage);
    table.on(Protocol::C_FREE_HERO, &free);
    table.on(Protocol::C_KILL_HERO, &execute);
    table.on(Protocol::C_KILLED_HERO_LIST, &listGraves);
    table.on(Protocol::C_MAP_PRISON_HERO_LIST, &listOfBase);
    table.on(Protocol::C_GET_PRISONER_POSITION, &findPrison);
    table.on(Protocol::C_SEND_HERO_REWARD, &addBounty);
    table.on(Protocol::C_FREE_RECEIVE_HERO, &hire);
}

} // namespace server
