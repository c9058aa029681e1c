#include "localserver/world/Rallies.h"

#include <algorithm>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Army.h"
#include "localserver/world/Arrivals.h"
#include "localserver/world/Battles.h"
#include "localserver/world/World.h"
#include "protocol/War.h"

namespace server::rallies {

namespace {

/// The allies who stand by for this rally.
std::vector<March*> membersOf(World& world, const March& rally)
{
    std::vector<March*> members;
    for (March* march : world.marches.to(rally.owner))
        if (march->errand == Errand::JoinRally && march->staying)
            members.push_back(march);
    return members;
}

} // namespace

March* of(World& world, const std::string& leader)
{
    for (March* march : world.marches.of(leader))
        if (march->errand == Errand::GatherRally)
            return march;
    return nullptr;
}

const March& wayOf(const World& world, const March& march)
{
    const March* rally = march.errand == Errand::JoinRally && march.staying ? ledBy(world, march.target) : nullptr;
    return rally && rally->isMoving() ? *rally : march;
}

const March* ledBy(const World& world, const std::string& leader)
{
    for (const March* march : world.marches.of(leader))
        if (march->errand == Errand::GatherRally || march->errand == Errand::Rally || march->errand == Errand::RallyBoss)
            return march;
    return nullptr;
}

std::int64_t strengthInUnits(World& world, const March& rally)
{
    std::int64_t sum = countOf(rally.troops);
    for (const March* march : membersOf(world, rally))
        sum += countOf(march->troops);
    return sum;
}

bool isTaken(const World& world, const March& rally, const Slot& slot)
{
    const March* march = std::as_const(world.marches).find(slot.taker);
    return march && march->errand == Errand::JoinRally && march->target == rally.owner;
}

Slot* slotFor(const World& world, March& rally, const std::string& username)
{
    Slot* found = nullptr;
    for (Slot& slot : rally.slots) {
        if (isTaken(world, rally, slot))
            continue;
        if (slot.owner == username)
            return &slot;
        if (slot.owner.empty() && !found)
            found = &slot;
    }
    return found;
}

void report(World& world, const March& rally)
{
    const bool waits = rally.errand == Errand::GatherRally;
    if (const Ref<Player> leader = world.server.player(rally.owner))
        leader->send(Protocol::S_WAR_RALLY_INFO,
                     Value::object({{"uid", rally.id},
                                    {"state", waits ? 1 : 2},
                                    {"remain_time", waits ? std::max<std::int64_t>(1, (rally.end - now() + 999) / 1000) : 0},
                                    {"time", std::max<std::int64_t>(1, (rally.end - rally.start) / 1000)},
                                    {"c", 1},
                                    {"x", rally.to.x},
                                    {"y", rally.to.y},
                                    {"num", strengthInUnits(world, rally)}}));
}

void reportMembers(World& world, const March& rally)
{
    for (March* march : membersOf(world, rally))
        world.marches.report(*march);
}

void joined(World& world, March& march)
{
    const March* rally = of(world, march.target);
    if (!rally)
        return arrivals::turnBack(world, march, "march_gone");
    report(world, *rally);
}

void setOff(World& world, March& rally)
{
    const Ref<Player> leader = world.server.player(rally.owner);
    // The slowest of all sets the pace.
    Troops all = rally.troops;
    for (const March* march : membersOf(world, rally))
        add(all, march->troops);
    const Value hero = leader && !rally.hero.empty() ? heroes::find(*leader, rally.hero) : Value();
    const std::int64_t seconds =
        leader ? army::marchSeconds(*leader, all, hero, rally.to) : army::plainSeconds(rally.from, rally.to);
    rally.from = world.resident(rally.owner).value_or(Resident{.base = rally.from}).base; // it may have moved meanwhile
    rally.errand = rally.target.empty() ? Errand::RallyBoss : Errand::Rally;
    rally.ofRally = true;
    report(world, rally);
    world.marches.begin(rally, seconds);
    reportMembers(world, rally);
}

void reach(World& world, March& rally)
{
    const auto members = membersOf(world, rally);
    for (March* march : members)
        march->to = rally.to;
    const bool isBoss = rally.errand == Errand::RallyBoss, isGone = isBoss && world.at(rally.to).kind != EliteBoss;
    const char* why = isGone ? "march_gone" : isBoss ? nullptr : arrivals::hindrance(world, rally);
    if (why) {
        for (March* march : members)
            arrivals::turnBack(world, *march, why);
        return isBoss ? arrivals::turnBackFromBoss(world, rally) : arrivals::turnBack(world, rally, why);
    }
    if (isBoss)
        battles::againstBoss(world, rally, members);
    else
        battles::againstBase(world, rally, members);
    for (March* march : members)
        world.marches.returnHome(*march);
    world.marches.returnHome(rally);
}

} // namespace server::rallies
