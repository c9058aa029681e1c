#include "localserver/world/Scouts.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/World.h"

namespace server::scouts {

namespace {

/// From which level of the research a report tells what, besides how many hundreds of troops there are.
enum Reads {
    Resources = 2,
    WallLevel = 3,
    TroopKinds = 4,
    TrapCount = 5,
    ExactCount = 6,
    Vehicles = 7,
    Helpers = 8,
    Leader = 9,
    TrapKinds = 10
};

Value byId(const Troops& counts)
{
    Value object = Value::object();
    for (const auto& [id, count] : counts)
        object.set(std::to_string(id), count);
    return object;
}

void addTroops(Value& report, const Tables& tables, const Troops& troops, int research)
{
    const auto told = [research](std::int64_t count) { return research >= ExactCount ? count : (count + 99) / 100 * 100; };
    report.set("totalNum", told(countOf(troops)));
    if (research < TroopKinds)
        return;
    std::map<int, Value> classes;
    for (const auto& [id, number] : troops) {
        const int type = tables.row("bulletData", id)["type"].toInt();
        Value& entry =
            classes.try_emplace(type, Value::object({{"type", type}, {"num", 0}, {"tier", Value::list()}})).first->second;
        entry.set("num", entry["num"].toInt() + number);
        Value tier = entry["tier"];
        tier.push(Value::object({{"id", id}, {"num", number}}));
    }
    Value list = Value::list();
    for (auto& [type, entry] : classes) {
        entry.set("num", told(entry["num"].toInt()));
        if (research < Vehicles)
            entry.remove("tier");
        list.push(entry);
    }
    report.set("bullet", list);
}

void addHelpers(Value& report, const World& world, const std::string& host)
{
    Troops helpers;
    for (const March* march : world.marches.guestsOf(host))
        add(helpers, march->troops);
    report.set("helpNum", countOf(helpers));
    report.set("commonHelp", byId(helpers));
}

void addBase(Value& report, World& world, Player& shown, int research)
{
    if (research >= Resources) {
        Value amounts = Value::object();
        for (std::size_t i = 0; i < kResources.size(); ++i)
            amounts.set(kResources[i], shown.stock.amount(static_cast<Resource>(i)));
        report.set("res", amounts);
    }
    addTroops(report, shown.tables, Counts::all(shown, Counts::Troops), research);
    if (research >= WallLevel)
        report.set(
            "build",
            Value::list({Value::object({{"id", static_cast<int>(Wall)}, {"lv", shown.city.highestLevel(Wall)}, {"count", 1}})}));
    if (research >= TrapCount) {
        const Troops traps = Counts::all(shown, Counts::Traps);
        report.set("trapTotalNum", countOf(traps));
        if (research >= TrapKinds)
            report.set("traps", byId(traps));
    }
    if (research >= Helpers)
        addHelpers(report, world, shown.uid);
    if (const Value hero = heroes::find(shown); research >= Leader && hero["state"].toInt() == heroes::AtHome) {
        report.set("heroId", hero["uid"]);
        report.set("heroname", hero["name"]);
    }
}

void addLocal(Value& report, const World& world, const Place& place, int level, int research)
{
    if (research >= Resources) {
        Value amounts = Value::object();
        for (std::size_t i = 0; i < kResources.size(); ++i)
            amounts.set(kResources[i], world.isLooted(place) ? 0 : locals::stock(level) / (i == Money ? 4 : 1));
        report.set("res", amounts);
    }
    addTroops(report, world.server.tables(), world.garrison(locals::at(place)), research);
    if (research >= WallLevel)
        report.set("build", Value::list({Value::object({{"id", static_cast<int>(Wall)}, {"lv", level}, {"count", 1}})}));
    if (research >= Helpers)
        addHelpers(report, world, locals::nameAt(place));
}

void addPoint(Value& report, World& world, const Place& place, const Thing& thing, int research)
{
    if (thing.kind <= GasStation && research >= Resources)
        report.set("res", reports::resources(Value::list({thing.kind, std::floor(world.left(place))})));
    const March* holder = world.holder(place);
    if (holder)
        addTroops(report, world.server.tables(), holder->troops, research);
    if (const Troops guards = battles::guardsOf(world.server.tables(), thing).troops; !guards.empty() && !holder)
        report.set("npc", listOf(guards));
}

} // namespace

Price priceOf(Player& player, const Place& place)
{
    const World& world = player.server.world();
    const Thing thing = world.at(place);
    require(thing.kind == PlayerBase || thing.kind == Tent || thing.canBeGathered(), "not_found");
    if (const auto owner = world.owner(place))
        dispatch::requireEnemy(player, *owner, thing.kind);
    const double way = distance(Resident::of(player).base, place);
    return {std::max<std::int64_t>(10, static_cast<std::int64_t>(std::ceil(5 * way))), 100 + 20 * thing.level};
}

void look(Player& player, const Place& place)
{
    World& world = player.server.world();
    const Thing thing = world.at(place);
    const auto owner = world.owner(place);
    const int research = player.research.of(kScouting);
    Value report = Value::object({{"name", owner ? Value(owner->role) : player.tables.row("wildResource", thing.kind)["name"]},
                                  {"tex_body", Value::object({{"x", place.x}, {"y", place.y}})}});
    const Ref<Player> shown = owner ? player.server.player(owner->username) : nullptr;
    if (thing.kind == PlayerBase && shown)
        addBase(report, world, *shown, research);
    else if (thing.kind == PlayerBase)
        addLocal(report, world, place, thing.level, research);
    else
        addPoint(report, world, place, thing, research);
    if (!owner)
        report.set("tile", thing.kind);
    reports::add(player, LetterKind::Scouting, report);
    battleCounts::add(player, "scount", 1);
    if (!shown)
        return;
    const Resident self = Resident::of(player);
    reports::add(
        *shown, LetterKind::Scouted,
        Value::object(
            {{"landName", self.baseName}, {"x", self.base.x}, {"y", self.base.y}, {"win", false}, {"roleName", self.role}}));
}

} // namespace server::scouts
