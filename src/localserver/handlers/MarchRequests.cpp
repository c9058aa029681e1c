/*
 * Lets the player send out troops, call them back and look at those under way. The requests that
 * start a march follow one path: read the target, check what stands there now, let dispatch put
 * the march together from the request, check the hero, choose the errand, and hand it to
 * dispatch::send. What costs the player something comes after these checks. At login the client is
 * told again about his marches and about what the watch tower sees.
 */
#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/Arrivals.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/WatchTower.h"
#include "localserver/world/World.h"
#include "protocol/Map.h"

namespace server {

namespace {

/// The client has forgotten all marches.
void login(Player& player)
{
    World& world = player.server.world();
    for (March* march : world.marches.of(player.uid)) {
        // A rally that is gathering is reported by rallies in its own way, so it must not go out
        // as a troop movement as well.
        if (march->errand == Errand::GatherRally) {
            rallies::report(world, *march);
            continue;
        }
        player.send(Protocol::S_TROOP_MOVE, world.marches.record(*march, true));
        // The record alone is not enough for a march at work on a deposit; the state of the
        // gathering follows it.
        if (march->errand == Errand::Gather && march->staying)
            gathering::report(player, *march);
    }
    player.send(Protocol::S_WATCH, watchTower::list(world, player));
}

void march(Player& player, const Value& request)
{
    World& world = player.server.world();
    const Place place = dispatch::target(request);
    const Thing thing = world.at(place);
    // The client chose from a map that may be out of date. Hordes have a request of their own,
    // attackHorde().
    require(thing.kind != Horde && thing.kind != EliteBoss, "changed_meanwhile");
    const auto owner = world.owner(place);
    if (owner)
        dispatch::requireEnemy(player, *owner, thing.kind);
    March march = dispatch::chosen(player, request);
    dispatch::requireHero(player, march, thing.kind);
    // The order matters: a deposit is gathered from even when somebody holds it, and then the
    // march has both the errand Gather and a target.
    march.errand = thing.canBeGathered() ? Errand::Gather : thing.kind == EmptyLand ? Errand::Camp : Errand::AttackPlayer;
    if (owner) {
        march.target = owner->username;
        // Whoever marches against another player loses his own protection. Done after the checks
        // above, so a march they refuse leaves the shield up.
        dispatch::dropShield(player);
    }
    dispatch::send(player, std::move(march), place);
}

void attackHorde(Player& player, const Value& request)
{
    const Place place = dispatch::target(request);
    const Thing horde = player.server.world().at(place);
    require(horde.kind == Horde, "not_found");
    require(horde.level <= battles::beatenHordes(player) + 1, "condition_not_met");
    March march = dispatch::chosen(player, request);
    dispatch::requireHero(player, march, horde.kind);
    march.errand = Errand::FightHorde;
    // Paid after the checks, so an attack they refuse costs no stamina.
    dispatch::payStamina(player, horde);
    dispatch::send(player, std::move(march), place);
}

void callBack(Player& player, const Value& request)
{
    World& world = player.server.world();
    March* march = world.marches.find(request["mid"].toText());
    // A march of somebody else is answered like one that doesn't exist.
    require(march && march->owner == player.uid && march->errand != Errand::Return, "not_found");
    const bool joins = march->errand == Errand::JoinRally;
    // For a march that joins a rally, the target names the rally.
    require(!joins || rallies::of(world, march->target), "changed_meanwhile"); // it has set off
    // Depends on the order of the errands in their enum: whatever stands before Transport can be
    // called back, the rest only if named here. A new errand has to be put on the right side.
    require(joins || march->errand < Errand::Transport || march->errand == Errand::Reinforce ||
                march->errand == Errand::FightHorde,
            "not_possible");
    arrivals::callBack(world, *march);
}

void seeTroops(Player& player, const Value& request)
{
    World& world = player.server.world();
    const March* march = world.marches.find(request["mid"].toText());
    require(march, "not_found");
    require(world.areAllies(player.uid, march->owner), "not_allowed"); // strangers' are for the watch tower and scouts
    // Caravans carry goods instead of troops, so the same message has a different body.
    if (march->isCaravan)
        return player.send(Protocol::S_SEE_TENT_ARMY, Value::object({{"res", reports::resources(march->cargo["res"])}}));
    Value body = Value::object({{"ammo", listOf(march->troops)}});
    const Ref<Player> owner = player.server.player(march->owner);
    // The hero's details are kept with the owner. Without an owner, a hero or an entry for him the
    // three fields are left out, and the troops are shown alone.
    if (const Value hero = owner && !march->hero.empty() ? heroes::find(*owner, march->hero) : Value(); !hero.isNull()) {
        body.set("heroId", march->hero);
        body.set("heroName", hero["name"]);
        body.set("heroLv", hero["lv"]);
    }
    player.send(Protocol::S_SEE_TENT_ARMY, body);
}

void watch(Player& player, const Value& request)
{
    const Value details = watchTower::details(player.server.world(), player, request["mid"].toText());
    require(!details.isNull(), "not_found");
    player.send(Protocol::S_WATCH_DETIAL, details);
}

} // namespace

void marchHandlers(HandlerTable& table)
{
    table.atLogin(&login);
    table.on(Protocol::C_HERO_MISSION, &march);
    table.on(Protocol::C_ATTACK_BOSS, &attackHorde);
    table.on(Protocol::C_CALL_BACK_TROOP, &callBack);
    table.on(Protocol::C_SEE_TENT_ARMY, &seeTroops);
    table.on(Protocol::C_WATCH_DETIAL, &watch);
}

} // namespace server
