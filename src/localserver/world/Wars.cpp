#include "localserver/world/Wars.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/World.h"
#include "protocol/War.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace server::wars {

namespace {

constexpr int kGathers = 6, kFights = 9; // states of a war

struct Keys {
    const char *whole, *add, *update, *del;
};
constexpr Keys kRallyKeys{"attList", "attList_add", "attList_update", "attList_del"};
constexpr Keys kDefenceKeys{"defList", "defList_add", "defList_update", "defList_del"};
constexpr Side kSides[] = {Rallies, Defences};

const Keys& keysOf(Side side) { return side == Rallies ? kRallyKeys : kDefenceKeys; }

bool isRally(const March& march)
{
    return march.errand == Errand::GatherRally || march.errand == Errand::Rally || march.errand == Errand::RallyBoss;
}

/// It hasn't come to a fight yet.
bool isOpen(const March& march) { return march.errand == Errand::GatherRally || march.isMoving(); }

bool isWar(const World& world, const March& march, Side side)
{
    if (side == Rallies)
        return isRally(march);
    if (march.target.empty() || (!isRally(march) && march.errand != Errand::AttackPlayer))
        return false;
    const auto victim = world.resident(march.target);
    // Nobody can help a camp, and friends are spared.
    return victim && victim->base == march.to && !world.areAllies(march.owner, march.target);
}

/// Whose alliance it is about.
const std::string& memberOf(const March& war, Side side) { return side == Rallies ? war.owner : war.target; }

/// For how many units the host's building has room. Residents have one of their own level.
std::int64_t places(const World& world, const Resident& host, int building)
{
    if (const Ref<Player> player = world.server.player(host.username))
        return rt::num::toInt64(rules::roomOf(Figures(*player), building));
    const Value& effects = world.server.tables().row("buildingsReward", building);
    return static_cast<std::int64_t>(numberAt(Tables::column(effects, "effect", host.level), 1));
}

std::int64_t unitsOfHelpers(const World& world, const std::string& host, Errand errand)
{
    std::int64_t sum = 0;
    for (const March* march : world.marches.to(host))
        if (march->errand == errand)
            sum += countOf(march->troops);
    return sum;
}

Errand errandOfHelpers(Side side) { return side == Rallies ? Errand::JoinRally : Errand::Reinforce; }

std::int64_t secondsLeft(const March& march) { return std::max<std::int64_t>(0, (march.end - now() + 999) / 1000); }
std::int64_t secondsInAll(const March& march) { return std::max<std::int64_t>(1, (march.end - march.start) / 1000); }

/// The row of the dead who stand there.
const Value& bossAt(const World& world, const Place& place)
{
    const Thing thing = world.at(place);
    return world.server.tables().row("boss", thing.kind * 100 + thing.level);
}

/// What stands there, by the name that players know.
std::string nameOf(const World& world, const Place& place) { return bossAt(world, place)["name"].toText(); }

Value entry(const World& world, const March& war, Side side)
{
    const Resident leader = world.resident(war.owner).value_or(Resident{}),
                   target = world.resident(war.target).value_or(Resident{});
    const Room room = side == Rallies ? roomOfRally(world, war) : roomOfBase(world, target);
    return Value::object({{"pointId", war.id},
                          {"frole", leader.role},
                          {"fname", leader.username},
                          {"fx", leader.base.x},
                          {"fy", leader.base.y},
                          {"trole", target.username.empty() ? nameOf(world, war.to) : target.role},
                          {"tname", target.username},
                          {"x", war.to.x},
                          {"y", war.to.y},
                          {"n", target.baseName},
                          {"needed", target.username.empty() ? bossAt(world, war.to)["needpower"] : Value(0)},
                          {"curNum", room.taken},
                          {"maxNum", room.most},
                          {"remain_time", secondsLeft(war)},
                          {"total_time", secondsInAll(war)},
                          {"state", war.errand == Errand::GatherRally ? kGathers : kFights}});
}

Value helper(const World& world, const March& march)
{
    const Alliance* alliance = std::as_const(world.server.alliances()).of(march.owner);
    return Value::object({{"helpId", march.id},
                          {"role", world.resident(march.owner).value_or(Resident{}).role},
                          {"right", alliance ? alliance->rankOf(march.owner) : kLowestRank},
                          {"bullets", listOf(march.troops)},
                          {"remain_time", march.staying ? 0 : secondsLeft(march)},
                          {"total_time", secondsInAll(march)}});
}

Value helpers(const World& world, const March& war, Side side)
{
    Value list = Value::list();
    for (const March* march : world.marches.to(memberOf(war, side)))
        if (march->errand == errandOfHelpers(side))
            list.push(helper(world, *march));
    return list;
}

Value column(const World& world, const March& rally)
{
    Value list = Value::list();
    for (const Slot& slot : rally.slots)
        list.push(Value::object({{"status", rallies::isTaken(world, rally, slot) ? 1 : 0},
                                 {"role", slot.owner.empty() ? "" : world.resident(slot.owner).value_or(Resident{}).role}}));
    return list;
}

void tell(const World& world, const std::string& member, int head, const Value& body)
{
    if (const Alliance* alliance = std::as_const(world.server.alliances()).of(member))
        world.server.alliances().tell(*alliance, head, body);
}

void tellChange(const World& world, const March& war, Side side)
{
    tell(world, memberOf(war, side), Protocol::S_WAR_LIST, Value::object({{keysOf(side).update, entry(world, war, side)}}));
}

/// The wars in which somebody's helpers take part.
template <class Visit> void forWarsOf(const World& world, const March& helper, Visit visit)
{
    const Side side = helper.errand == Errand::JoinRally ? Rallies : Defences;
    for (const auto& [id, war] : world.marches.all())
        if (memberOf(war, side) == helper.target && isWar(world, war, side) && isOpen(war))
            visit(war, side);
}

/// `key` says what becomes of the helper's row.
void tellOfHelper(const World& world, const March& march, const char* key)
{
    forWarsOf(world, march, [&](const March& war, Side side) {
        tellChange(world, war, side);
        Value body = Value::object({{"pointId", war.id}, {"top", entry(world, war, side)}});
        body.set(key, std::string_view(key) == "list" ? helpers(world, war, side) : helper(world, march));
        if (side == Rallies)
            body.set("column", column(world, war));
        tell(world, march.target, Protocol::S_WAR_HELP_LIST, body);
    });
    if (march.errand == Errand::Reinforce && march.staying)
        sendGuests(world, march.target);
}

void announce(const World& world, const March& rally)
{
    const Resident leader = world.resident(rally.owner).value_or(Resident{});
    const auto target = world.resident(rally.target);
    const Value notice = Value::object({{"legion", leader.legion},
                                        {"legionTap", leader.legionName},
                                        {"frole", leader.role},
                                        {"trole", target ? target->role : nameOf(world, rally.to)},
                                        {"tname", rally.target}});
    for (const Side side : kSides)
        tell(world, memberOf(rally, side), Protocol::S_WAR_NOTICE, notice);
}

bool isHelper(const March& march) { return march.errand == Errand::JoinRally || march.errand == Errand::Reinforce; }

} // namespace

Room roomOfRally(const World& world, const March& rally)
{
    return {places(world, world.resident(rally.owner).value_or(Resident{}), RallyPoint),
            countOf(rally.troops) + unitsOfHelpers(world, rally.owner, Errand::JoinRally)};
}

Room roomOfBase(const World& world, const Resident& host)
{
    return {places(world, host, RadioStation), unitsOfHelpers(world, host.username, Errand::Reinforce)};
}

bool concerns(const World& world, const March& march, const std::string& username, Side side)
{
    return isOpen(march) && isWar(world, march, side) && world.areAllies(username, memberOf(march, side));
}

Value list(const World& world, const std::string& username, Side side)
{
    Value wars = Value::list();
    for (const auto& [id, march] : world.marches.all())
        if (concerns(world, march, username, side))
            wars.push(entry(world, march, side));
    return wars;
}

int count(const World& world, const std::string& username)
{
    int sum = 0;
    if (std::as_const(world.server.alliances()).of(username))
        for (const auto& [id, march] : world.marches.all())
            for (const Side side : kSides)
                sum += concerns(world, march, username, side);
    return sum;
}

Value details(const World& world, const March& war, Side side)
{
    Value body = Value::object({{"pointId", war.id}, {"top", entry(world, war, side)}, {"list", helpers(world, war, side)}});
    if (side == Rallies)
        body.set("column", column(world, war));
    return body;
}

Value battles(const World& world, const std::string& username, Side side)
{
    const auto fights = [](const March& march) {
        return march.errand == Errand::FightHorde || isRally(march) || march.errand == Errand::AttackPlayer ||
               (!march.target.empty() && (march.errand == Errand::Gather || march.errand == Errand::Camp));
    };
    Value rows = Value::list();
    for (const auto& [id, march] : world.marches.all()) {
        const std::string& member = memberOf(march, side);
        if (!march.isMoving() || !fights(march) || member.empty() || !world.areAllies(username, member))
            continue;
        const Resident from = world.resident(march.owner).value_or(Resident{});
        const auto to = world.resident(march.target);
        rows.push(Value::object({{"icon", from.icon},
                                 {"username", from.role},
                                 {"toicon", to ? Value(to->icon) : Value("")},
                                 {"tousername", to ? to->role : nameOf(world, march.to)},
                                 {"tx", march.to.x},
                                 {"ty", march.to.y},
                                 {"surplus_time", secondsLeft(march)}}));
    }
    return rows;
}

void sendGuests(const World& world, const std::string& host)
{
    const Ref<Player> player = world.server.player(host);
    if (!player || !player->online())
        return;
    Value guests = Value::list();
    for (const March* march : world.marches.guestsOf(host))
        guests.push(Value::object(
            {{"role", world.resident(march->owner).value_or(Resident{}).role}, {"bullets", listOf(march->troops)}}));
    player->send(Protocol::S_NORMAL_HELP_LIST, guests);
}

void show(const World& world, const Player& player)
{
    Value body = Value::object();
    const bool isMember = std::as_const(world.server.alliances()).of(player.uid);
    for (const Side side : kSides)
        body.set(keysOf(side).whole, isMember ? list(world, player.uid, side) : Value::list());
    player.send(Protocol::S_WAR_LIST, body);
}

void show(const World& world, const Alliance& alliance)
{
    for (const Ref<Player>& player : world.server.alliances().online(alliance))
        show(world, *player);
}

void begun(const World& world, const March& march)
{
    if (isHelper(march))
        return tellOfHelper(world, march, "add");
    for (const Side side : kSides)
        if (isWar(world, march, side))
            tell(world, memberOf(march, side), Protocol::S_WAR_LIST,
                 Value::object({{keysOf(side).add, entry(world, march, side)}}));
    if (march.errand == Errand::GatherRally)
        announce(world, march);
}

void changed(const World& world, const March& march)
{
    if (isHelper(march))
        return tellOfHelper(world, march, "update");
    for (const Side side : kSides)
        if (isOpen(march) && isWar(world, march, side))
            tellChange(world, march, side);
}

void slotsChanged(const World& world, const March& rally)
{
    tell(world, rally.owner, Protocol::S_WAR_HELP_LIST, Value::object({{"pointId", rally.id}, {"column", column(world, rally)}}));
}

void ended(const World& world, const March& march)
{
    if (isHelper(march))
        return tellOfHelper(world, march, "list");
    for (const Side side : kSides)
        if (isWar(world, march, side))
            tell(world, memberOf(march, side), Protocol::S_WAR_LIST, Value::object({{keysOf(side).del, march.id}}));
}

} // namespace server::wars
