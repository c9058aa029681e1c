#include "localserver/world/Arrivals.h"

#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Caravans.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/World.h"

namespace server::arrivals {

namespace {

/// True once nobody else holds the tile.
bool makeRoom(World& world, March& march)
{
    March* holder = world.holder(march.to);
    if (!holder)
        return true;
    return !world.areAllies(march.owner, holder->owner) && battles::againstMarch(world, march, *holder);
}

void camp(World& world, March& march)
{
    const int kind = world.at(march.to).kind;
    if ((kind != EmptyLand && kind != Tent) || !makeRoom(world, march))
        return world.marches.returnHome(march);
    march.target.clear();
    world.hold(march.to, march.id);
}

void gather(World& world, March& march)
{
    const Thing point = world.at(march.to);
    const bool held = world.holder(march.to);
    if (!point.canBeGathered() || !makeRoom(world, march))
        return world.marches.returnHome(march);
    const double guards = depositOf(point.kind).guards * std::pow(2, point.level - 1);
    if (!held && guards > 0 && !battles::againstGuards(world, march, guards))
        return world.marches.returnHome(march);
    march.target.clear();
    gathering::start(world, march);
}

void attack(World& world, March& march)
{
    const int kind = world.at(march.to).kind;
    const auto owner = world.owner(march.to);
    if (owner && world.areAllies(march.owner, owner->username)) // they have become friends on the way
        return world.marches.returnHome(march);
    if (kind == PlayerBase)
        battles::againstBase(world, march);
    else if (kind == Tent)
        makeRoom(world, march);
    world.marches.returnHome(march);
}

void fightHorde(World& world, March& march)
{
    if (world.at(march.to).kind == Horde)
        battles::againstHorde(world, march);
    world.marches.returnHome(march);
}

void reinforce(World& world, March& march)
{
    // The friend may have moved meanwhile.
    const auto host = world.resident(march.target);
    if (!host || !(host->base == march.to))
        return world.marches.returnHome(march);
    constexpr std::int64_t kVisit = 3'600'000; // milliseconds; players stay until they are called, or sent home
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
    if (march.errand == Errand::GatherRally)
        return rallies::setOff(world, march);
    if (march.errand == Errand::Gather)
        gathering::end(world, march);
    world.marches.returnHome(march);
}

void callBack(World& world, March& march)
{
    if (march.staying && march.errand == Errand::Gather)
        gathering::end(world, march);
    else if (march.staying && march.errand == Errand::Camp)
        world.release(march.to);
    const bool joined = march.errand == Errand::JoinRally;
    world.marches.returnHome(march);
    if (const March* rally = joined ? rallies::of(world, march.target) : nullptr)
        rallies::report(world, *rally); // they are fewer now
}

} // namespace server::arrivals
