/*
 * Decides what a march does at its target and how it gets home again. `reach` makes it stay, then
 * hands it to the function for its errand, which may leave it there, send it home after a fight,
 * or turn it back with a letter. The target is looked at anew on arrival, because the map can
 * change while a march is under way. A stay ends by `finish` when its time is over or by
 * `callBack` when the owner wants it, and both end the gathering before the march goes home.
 */
#include "localserver/world/Arrivals.h"

#include "localserver/LocalServer.h"
#include "localserver/alliances/Caravans.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/Land.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/World.h"

namespace server::arrivals {

namespace {

constexpr const char* kGone = "march_gone";
constexpr const char* kFriend = "march_friend";

/// Whoever else holds the tile has to go, though nobody fights for it from under a shield. False when the march has turned back.
bool makeRoom(World& world, March& march)
{
    // On false the march has already been sent home, so the caller must just return; sending it
    // again is not his task.
    March* holder = world.holder(march.to);
    if (!holder)
        return true;
    if (world.areAllies(march.owner, holder->owner)) {
        turnBack(world, march, kFriend);
        return false;
    }
    // Shields end at a time in seconds, while `now()` counts milliseconds.
    if (const auto owner = world.resident(march.owner); owner && owner->shield > now() / 1000) {
        turnBack(world, march, kGone);
        return false;
    }
    // True means that the march has won and may have the tile. After a defeat it goes home without
    // a letter from here.
    if (battles::againstMarch(world, march, *holder))
        return true;
    world.marches.returnHome(march);
    return false;
}

void camp(World& world, March& march)
{
    const int kind = world.at(march.to).kind;
    if (kind != EmptyLand && kind != Tent)
        return turnBack(world, march, kGone);
    if (!makeRoom(world, march))
        return;
    march.target.clear();
    world.hold(march.to, march.id);
}

void gather(World& world, March& march)
{
    const Thing point = world.at(march.to);
    // Asked before `makeRoom`, which may drive the holder away. Whoever takes a point from another
    // march doesn't fight its guards as well; they are met at a point that nobody held.
    const bool held = world.holder(march.to);
    if (!point.canBeGathered())
        return turnBack(world, march, kGone);
    if (!makeRoom(world, march))
        return;
    const battles::Guards guards = battles::guardsOf(world.server.tables(), point);
    if (!held && guards.strength > 0 && !battles::againstGuards(world, march, guards))
        return world.marches.returnHome(march);
    march.target.clear();
    gathering::start(world, march);
}

void attack(World& world, March& march)
{
    // A tent stands for a march on the tile, not for a base. The attacker fights its holder and
    // goes home even after a victory, without taking the tile; after a false he is on his way
    // already.
    if (world.at(march.to).kind == Tent) {
        if (makeRoom(world, march))
            world.marches.returnHome(march);
        return;
    }
    // The base may have moved, become an ally's or got a shield since the march set off.
    if (const char* why = hindrance(world, march))
        return turnBack(world, march, why);
    battles::againstBase(world, march);
    world.marches.returnHome(march);
}

void fightHorde(World& world, March& march)
{
    if (world.at(march.to).kind != Horde)
        return turnBackFromBoss(world, march);
    battles::againstHorde(world, march);
    world.marches.returnHome(march);
}

void reinforce(World& world, March& march)
{
    // The friend may have moved meanwhile.
    const auto host = world.resident(march.target);
    if (!host || !(host->base == march.to))
        return turnBack(world, march, kGone);
    constexpr std::int64_t kVisit = 3'600'000; // milliseconds; players stay until they are called, or sent home
    // A march whose owner is no player has nobody to call it back, so its end is set an hour after
    // its start.
    if (!world.server.player(march.owner))
        world.marches.leaveAt(march, march.start + kVisit);
}

} // namespace

void reach(World& world, March& march)
{
    world.marches.stay(march);
    switch (march.errand) {
    case Errand::Camp: return camp(world, march);
    case Errand::Gather: return gather(world, march);
    case Errand::AttackPlayer: return attack(world, march);
    case Errand::FightHorde: return fightHorde(world, march);
    case Errand::Transport: return caravans::arrive(world, march);
    case Errand::Reinforce: return reinforce(world, march);
    case Errand::JoinRally: return rallies::joined(world, march);
    case Errand::Rally:
    case Errand::RallyBoss: return rallies::reach(world, march);
    default: return world.marches.returnHome(march);
    }
}

void finish(World& world, March& march)
{
    // For a gathering rally the end of the time is the beginning of the march, so it must not go
    // home here.
    if (march.errand == Errand::GatherRally)
        return rallies::setOff(world, march);
    if (march.errand == Errand::Gather)
        gathering::end(world, march);
    world.marches.returnHome(march);
}

void callBack(World& world, March& march)
{
    // A march that is still on its way has neither begun to gather nor taken a tile, so there is
    // nothing to end or release.
    if (march.staying && march.errand == Errand::Gather)
        gathering::end(world, march);
    else if (march.staying && march.errand == Errand::Camp)
        world.release(march.to);
    // Read while the march still has its errand; the rally is reported after the march was sent
    // home, so that the report shows it without these troops.
    const bool joined = march.errand == Errand::JoinRally;
    world.marches.returnHome(march);
    if (const March* rally = joined ? rallies::of(world, march.target) : nullptr)
        rallies::report(world, *rally); // they are fewer now
}

void turnBack(World& world, March& march, const char* why)
{
    // Owners without a player get no letter, but their march turns back all the same.
    if (const Ref<Player> player = world.server.player(march.owner))
        mailbox::deliver(*player, systemLetter("march_title", why, Value::object({{"x", march.to.x}, {"y", march.to.y}})));
    world.marches.returnHome(march);
}

void turnBackFromBoss(World& world, March& march)
{
    if (const Ref<Player> player = world.server.player(march.owner))
        dispatch::giveStaminaBack(*player, land::at(march.to));
    turnBack(world, march, "march_boss");
}

const char* hindrance(const World& world, const March& march)
{
    // The tile must still hold the base of the very user the march was sent against; another
    // player may have settled there. Alliance is asked before the shield, so for an ally with a
    // shield the letter speaks of the friend.
    const auto owner = world.owner(march.to);
    if (world.at(march.to).kind != PlayerBase || !owner || owner->username != march.target)
        return kGone;
    if (world.areAllies(march.owner, owner->username))
        return kFriend;
    return owner->shield > now() / 1000 ? "march_shield" : nullptr;
}

} // namespace server::arrivals
