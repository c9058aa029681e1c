/*
 * Warns a player of other people's marches under way to them, and gives details of one that grow
 * with the level of their tower. list() gives all records at once, while changed() and end() send
 * a single one as S_WATCH. Both use the same record, whose time left is at least 1 for a march
 * still coming and 0 for one that has arrived or will not come. Nothing is stored here: each call
 * reads the marches as they are.
 */
#include "localserver/world/WatchTower.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/Map.h"

namespace server::watchTower {

namespace {

bool comesTo(const March& march, const std::string& uid)
{
    return march.isMoving() && march.errand != Errand::Return && march.target == uid && march.owner != uid;
}

// Rounds up, so 1001 ms give 2 seconds. A march that is due still gives 1, since 0 is kept for one
// that has arrived or is over.
std::int64_t secondsLeft(const March& march) { return std::max<std::int64_t>(1, (march.end - now() + 999) / 1000); }

Value recordOf(const March& march, std::int64_t left)
{
    return Value::object({{"mid", march.id},
                          {"eTime", left},
                          {"totalTime", std::max<std::int64_t>(1, (march.end - march.start) / 1000)},
                          {"x", march.to.x},
                          {"y", march.to.y},
                          {"raidType", static_cast<int>(march.errand)}});
}

void tell(World& world, const March& march, std::int64_t left)
{
    // A march without a target, or to its owner's own base, is no news to anybody.
    if (march.target.empty() || march.target == march.owner)
        return;
    if (const Ref<Player> player = world.server.player(march.target))
        player->send(Protocol::S_WATCH, Value::list({recordOf(march, left)}));
}

/// Two digits say enough for a guess.
std::int64_t roughly(std::int64_t count)
{
    // The step is the power of ten that leaves two digits: 12345 has a step of 1000 and becomes
    // 12000. Counts below 100 have a step of 1 and stay exact; the inner maximum keeps 0 away from
    // the logarithm.
    const double step = std::pow(10, std::max(0.0, std::floor(std::log10(std::max<double>(1, static_cast<double>(count)))) - 1));
    return static_cast<std::int64_t>(std::round(static_cast<double>(count) / step) * step);
}

/// Units by class, or by kind where the tower sees that much.
Value troopsOf(const Player& player, const March& march, bool kinds)
{
    std::map<int, int> classes;
    Value tiers = Value::list();
    for (const auto& [id, count] : march.troops) {
        // Classes are summed before they are rounded: 640 and 615 of one class make 1255, shown as
        // 1300.
        classes[player.tables.row("bulletData", id)["type"].toInt()] += count;
        tiers.push(Value::object({{"id", id}, {"num", count}}));
    }
    if (kinds)
        return Value::list({Value::object({{"tier", tiers}})});
    Value list = Value::list();
    for (const auto& [type, count] : classes)
        list.push(Value::object({{"type", type}, {"num", roughly(count)}}));
    return list;
}

void addResearch(Value& details, const Player& attacker)
{
    Value tech = Value::list();
    const Value& techs = attacker.research.all();
    for (std::size_t i = 0; i < techs.size(); ++i)
        tech.push(Value::object({{"id", techs.keyAt(i)}, {"lv", techs.valueAt(i)}}));
    details.set("tech", tech);
}

} // namespace

Value list(World& world, const Player& player)
{
    Value records = Value::list();
    for (const auto& [id, march] : world.marches.all())
        if (comesTo(march, player.uid))
            records.push(recordOf(march, secondsLeft(march)));
    return records;
}

Value details(World& world, const Player& player, const std::string& id)
{
    const March* march = world.marches.find(id);
    // The id comes from the caller, so a march to somebody else must give nothing away.
    if (!march || !comesTo(*march, player.uid))
        return {};
    const int level = player.city.highestLevel(WatchTower);
    const auto owner = world.resident(march->owner).value_or(Resident{});
    const Ref<Player> attacker = world.server.player(march->owner);
    Value details = Value::object({{"raidType", static_cast<int>(march->errand)}});
    if (level >= 2)
        details.set("eTime", secondsLeft(*march));
    if (level >= 3)
        details.set("role", owner.role);
    if (level >= 4 && !owner.tag.empty()) {
        details.set("slegionTap", owner.tag);
        details.set("legion", owner.legionName);
    }
    if (level >= 5) {
        details.set("x", march->from.x);
        details.set("y", march->from.y);
    }
    // Levels 6 and 7 get a rounded total, from 8 on it is exact.
    if (level >= 6)
        details.set("totalNum", level >= 8 ? countOf(march->troops) : roughly(countOf(march->troops)));
    if (level >= 7)
        details.set("bullet", troopsOf(player, *march, level >= 8));
    // Hero and research need the attacker's Player, so a march whose owner has none shows neither,
    // whatever the level.
    if (const Value hero = attacker && !march->hero.empty() ? heroes::find(*attacker, march->hero) : Value();
        level >= 9 && !hero.isNull()) {
        details.set("heroId", march->hero);
        details.set("heroname", hero["name"]);
        details.set("heroLv", hero["lv"]);
    }
    if (level >= 10 && attacker)
        addResearch(details, *attacker);
    return details;
}

void changed(World& world, const March& march)
{
    // A march that now stays at its target is sent with 0, just as end() does it.
    if (march.errand != Errand::Return && march.errand != Errand::GatherRally)
        tell(world, march, march.staying ? 0 : secondsLeft(march));
}

void end(World& world, const March& march) { tell(world, march, 0); }

} // namespace server::watchTower
