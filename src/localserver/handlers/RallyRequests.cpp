/*
 * Lets a player call allies to a joint attack, join an ally's rally or reinforce an ally's base.
 * The client can ask beforehand whether a rally is allowed, and starting one applies the same
 * conditions again. A rally is a march that waits a chosen time before it leaves; allies reach it
 * by marches of their own, each bound to a slot. Troops sent to help are limited by the room left
 * at the host's rally or base.
 */
#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"
#include "protocol/War.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

// How many troops the player's rally point holds. requireRally takes 0 as having no usable rally
// point, and start uses the number as the limit for the leader's own troops.
std::int64_t rallySize(const Player& player) { return rt::num::toInt64(rules::roomOf(Figures(player), RallyPoint)); }

/// Refuses unless the player may call his allies to that place.
void requireRally(Player& player, const Place& place, bool isBoss)
{
    World& world = player.server.world();
    const Thing thing = world.at(place);
    // The place must hold what the request claims: an elite boss if isBoss is set, else a player's
    // base. The first condition that fails decides the reason given.
    require(thing.kind == (isBoss ? EliteBoss : PlayerBase), "not_found");
    require(player.server.alliances().of(player.uid), "not_in_alliance");
    require(rallySize(player) > 0, "rally_platform");
    // A player leads one rally at a time.
    require(!rallies::ledBy(world, player.uid), "queue_full");
    // Only bases need the test for an enemy; a boss may be attacked whoever the owner of the place
    // is.
    if (const auto owner = world.owner(place); owner && !isBoss)
        dispatch::requireEnemy(player, *owner, thing.kind);
}

/// The player waits for a yes or no, and for the reason.
void check(Player& player, const Value& request)
{
    const auto answer = [&player](int flag) { player.send(Protocol::S_WAR_CHECK, Value::object({{"flag", flag}})); };
    try {
        // Reading the target is inside the try as well, so a refusal there also gets the answer 0.
        requireRally(player, dispatch::target(request), request["isBoss"].toFlag());
    } catch (const Refusal&) {
        answer(0);
        // Thrown on after the flag, because the flag alone doesn't carry the reason.
        throw;
    }
    answer(1);
}

void start(Player& player, const Value& request)
{
    const Place place = dispatch::target(request);
    const bool isBoss = request["isBoss"].toFlag();
    // Checked again even if the client asked before: the world may have changed since, and nothing
    // forces a client to ask.
    requireRally(player, place, isBoss);
    const auto& times = player.tables.rows("masstime");
    const int seconds = request["time"].toInt();
    // The table holds minutes and the request seconds, so a row with 5 allows exactly 300. Times
    // between the rows are refused.
    require(std::any_of(times.begin(), times.end(), [seconds](const Value& row) { return row["time"].toInt() * 60 == seconds; }),
            "not_possible");
    World& world = player.server.world();
    March march = dispatch::chosen(player, request, rallySize(player));
    dispatch::requireHero(player, march, world.at(place).kind);
    march.errand = Errand::GatherRally;
    march.from = Resident::of(player).base;
    march.to = place;
    if (isBoss)
        dispatch::payStamina(player, world.at(place));
    else {
        // join() later reads a target that isn't empty as an attack on a player, for which those
        // who join lose their shield too.
        march.target = world.owner(place)->username;
        dispatch::dropShield(player);
    }
    // The march gathers for the chosen seconds first; the march object is moved away here and
    // mustn't be used afterwards.
    world.marches.prepare(player, std::move(march), seconds);
}

/// A friend of the player: somebody else's base, or that of a resident.
Resident ally(Player& player, const Value& request)
{
    const auto other = player.server.world().resident(request["username"].toText());
    // Tested before the alliance, so the player's own name is refused as impossible.
    require(other && other->username != player.uid, "not_possible");
    require(player.server.world().areAllies(player.uid, other->username), "not_in_alliance");
    return *other;
}

// Tells how full an ally's base is before troops are sent.
void getRoom(Player& player, const Value& request)
{
    const Resident host = ally(player, request);
    const wars::Room room = wars::roomOfBase(player.server.world(), host);
    player.send(Protocol::S_MEMBER_HELP_INFO, Value::object({{"username", host.username},
                                                             {"maxNum", room.most},
                                                             {"curNum", std::min(room.taken, room.most)},
                                                             {"x", host.base.x},
                                                             {"y", host.base.y}}));
}

// The number of troops is bound by the room left when they're sent.
void reinforce(Player& player, const Value& request, const Resident& host)
{
    March march = dispatch::chosen(player, request, wars::roomOfBase(player.server.world(), host).left());
    march.errand = Errand::Reinforce;
    march.target = host.username;
    dispatch::send(player, std::move(march), host.base);
}

void join(Player& player, const Value& request, const Resident& host)
{
    World& world = player.server.world();
    March* rally = rallies::of(world, host.username);
    require(rally, "rally_too_late");
    // Without a slot for this player there is no joining, even if the rally has room for troops.
    Slot* slot = rallies::slotFor(world, *rally, player.uid);
    require(slot, "rally_no_slot");
    March march = dispatch::chosen(player, request, wars::roomOfRally(world, *rally).left());
    // Both times are in milliseconds, hence the factor: a way of 90 seconds adds 90,000 to now.
    // Arriving at the very moment of the end is already too late.
    require(now() + dispatch::secondsTo(player, march, host.base) * 1000 < rally->end, "rally_too_late");
    march.errand = Errand::JoinRally;
    march.target = host.username;
    // The march gets its id here, before it is sent, because the slot must record which march
    // takes it. The id has to be read before the march is moved into send().
    march = world.marches.named(player, std::move(march));
    slot->taker = march.id;
    if (!rally->target.empty())
        dispatch::dropShield(player);
    dispatch::send(player, std::move(march), host.base);
}

void help(Player& player, const Value& request)
{
    const Resident host = ally(player, request);
    // The request's type is an Errand number. Only joining and reinforcing are accepted; any other
    // number, known or not, ends in a refusal.
    switch (static_cast<Errand>(request["type"].toInt())) {
    case Errand::JoinRally: return join(player, request, host);
    case Errand::Reinforce: return reinforce(player, request, host);
    default: throw Refusal{"not_possible"};
    }
}

} // namespace

void rallyHandlers(HandlerTable& table)
{
    table.on(Protocol::C_WAR_RALLY_CHECK, &check);
    table.on(Protocol::C_WAR_RALLY, &start);
    table.on(Protocol::C_WAR_HELP, &help);
    table.on(Protocol::C_MEMBER_HELP_INFO, &getRoom);
}

} // namespace server
