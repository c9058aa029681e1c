/*
 * Turns a finished battle into letters for the players concerned and into their battle counts and
 * scores. `send` makes one overview and one detailed list of both sides, and the letters share
 * them; only the side, the result and the cargo depend on the reader. What one side lost is what
 * the other has brought down, and it is divided among heroes and troops by their power. Sides
 * without a player, such as residents, appear in the letters but get none.
 */
#include "localserver/world/BattleReport.h"

#include <cmath>
#include <numeric>

#include "localserver/LocalServer.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/World.h"

namespace server {

namespace {

/// A whole number in whole parts by weight, with nothing left over.
std::vector<std::int64_t> shared(std::int64_t number, const std::vector<double>& weights)
{
    // Rounds the running total rather than the single part, so the errors can't add up. 10 by
    // weights 1, 1 and 1 reaches 3, 7 and 10, which gives 3, 4 and 3; rounding each part would
    // give 9. When all weights are 0, so are the parts.
    const double all = std::accumulate(weights.begin(), weights.end(), 0.0);
    std::vector<std::int64_t> parts;
    double sum = 0;
    std::int64_t given = 0;
    for (const double weight : weights) {
        sum += weight;
        const std::int64_t reached = all > 0 ? std::llround(static_cast<double>(number) * sum / all) : 0;
        parts.push_back(reached - given);
        given = reached;
    }
    return parts;
}

Value levels(const Value& learnt)
{
    // Leaves out what is at level 0, so that an empty result means nothing was learnt and the
    // caller can drop the heading.
    Value found = Value::object();
    for (std::size_t i = 0; i < learnt.size(); ++i)
        if (learnt.valueAt(i).toInt() > 0)
            found.set(learnt.keyAt(i), learnt.valueAt(i));
    return found;
}

Value leaderOf(const Side& side, const army::HeroFigures& figures)
{
    // Needs a side with a hero; `overview` asks for that first. A side with several heroes is
    // shown by its first.
    const Value& hero = side.heroes.front();
    // `DPS` is the middle of least and greatest damage: 10 and 15 give 12.5, shown as 13.
    return Value::object({{"heroName", hero["name"]},
                          {"heroLv", hero["lv"]},
                          {"addexp", side.learnt},
                          {"DPS", std::round((figures.minDamage + figures.maxDamage) / 2)},
                          {"def", std::round(figures.defence)},
                          {"Damage", std::round(figures.maxDamage)},
                          {"hp", std::round(figures.health)},
                          {"equips", hero["equips"]}});
}

Value overview(const World& world, const Side& side)
{
    Value record = Value::object({{"roleName", side.who.role},
                                  {"username", side.who.username},
                                  {"icon", side.who.icon},
                                  {"x", side.place.x},
                                  {"y", side.place.y},
                                  {"cutpower", side.who.power},
                                  {"troops", countOf(side.losses.fought)},
                                  {"repair", side.losses.wounded},
                                  {"die", side.losses.dead},
                                  {"survival", side.losses.survivors()}});
    // Null for a side that isn't a player's. Its hero is then shown by level alone, as bonuses
    // need a player, and there are no skills or research to list.
    const Ref<Player> player = world.server.player(side.who.username);
    if (!side.heroes.empty()) {
        const Value& hero = side.heroes.front();
        record.set("hero",
                   leaderOf(side, player ? army::figuresOf(*player, hero) : army::plainFigures(world.server.tables(), hero)));
        if (hero["uid"].equals(side.caught))
            record.set("captive", hero["name"]);
    }
    if (!player)
        return record;
    if (const Value skills = levels(player->skills.all()); !skills.empty()) // or the report has a heading for nothing
        record.set("skill", skills);
    if (const Value tech = levels(player->research.all()); !tech.empty())
        record.set("tech", tech);
    return record;
}

/// Who of the side has brought down how many of the others.
Value details(const Tables& tables, const Side& side, const Side& enemy, const char* heroesKey, const char* troopsKey)
{
    // Heroes come first, then troops in the order of `fought`. The parts are handed out below by
    // one iterator over the same two loops, so their order has to stay the same in both places.
    std::vector<double> weights;
    for (const Value& hero : side.heroes)
        weights.push_back(tables.row("herolevel", hero["lv"].toInt())["power"].toNumber());
    for (const auto& [id, count] : side.losses.fought)
        weights.push_back(count * tables.row(side.units, id)["power"].toNumber());
    // Wounded count as brought down just like the dead. With 25 of them, a hero of power 50 and
    // 100 units of power 2, the weights are 50 and 200 and the shares 5 and 20.
    const std::int64_t kills = enemy.losses.wounded + enemy.losses.dead;
    const auto parts = shared(kills, weights);

    // For a hero `deadNum` isn't a number of losses but a state; for troops below it is a count.
    constexpr int kCaught = -1, kAlive = 0;
    auto part = parts.begin();
    Value heroes = Value::list(), troops = Value::list();
    for (const Value& hero : side.heroes)
        heroes.push(Value::object({{"pic", hero["pic"]},
                                   {"name", hero["name"]},
                                   {"destroyNum", *part++},
                                   {"deadNum", hero["uid"].equals(side.caught) ? kCaught : kAlive}}));
    for (const auto& [id, count] : side.losses.fought) {
        // A type that lost nobody may be missing in `lost`, and then counts as 0.
        const auto lost = side.losses.lost.find(id);
        troops.push(Value::object({{"name", tables.row(side.units, id)["name"]},
                                   {"destroyNum", *part++},
                                   {"deadNum", lost == side.losses.lost.end() ? 0 : lost->second}}));
    }
    return Value::object({{heroesKey, heroes}, {troopsKey, troops}, {"totalNum", kills}, {"trapNum", enemy.lostTraps}});
}

/// The amounts of several cargoes as one list.
Value sumOf(const std::vector<std::pair<std::string, Value>>& loot, const char* list)
{
    // A march serves as the place to add up, since `load` takes amounts by id. Cargo lists are
    // flat, with id and amount in turn: 1, 50, 2, 30 are two entries. The condition `i + 1 < size`
    // passes over an id without an amount and holds for an empty list.
    March all;
    for (const auto& [owner, cargo] : loot)
        for (std::size_t i = 0; i + 1 < cargo[list].size(); i += 2)
            all.load(list, cargo[list][i].toInt(), static_cast<std::int64_t>(cargo[list][i + 1].toNumber()));
    return all.cargo[list];
}

void countBattle(Player& player, bool attacked, bool won, const Losses& enemy)
{
    // `won` is meant from this player's view. A battle counts twice, once overall and once as
    // attack or defence, and the kills go both to his counts and to the events' scores.
    battleCounts::add(player, won ? "win" : "lost", 1);
    battleCounts::add(player, attacked ? (won ? "attwin" : "attlost") : (won ? "defwin" : "deflost"), 1);
    battleCounts::add(player, "kills", enemy.wounded + enemy.dead);
    scores::count(player, Deed::DestroyVehicle, static_cast<double>(enemy.wounded + enemy.dead));
}

} // namespace

Losses& Losses::operator+=(const Losses& other)
{
    add(fought, other.fought);
    add(lost, other.lost);
    wounded += other.wounded;
    dead += other.dead;
    return *this;
}

void BattleReport::send(World& world) const
{
    const Tables& tables = world.server.tables();
    const Value client = Value::object({{"atk", overview(world, attacker)}, {"def", overview(world, defender)}});
    const Value detail = Value::object({{"atk", details(tables, attacker, defender, "atkHeros", "atkAmmo")},
                                        {"def", details(tables, defender, attacker, "defHeros", "defAmmo")}});
    // `won` is the attacker's result, so comparing it with the reader's side gives his own: after
    // a lost attack, false equals false and the defender reads a victory.
    const auto tell = [&](const std::string& uid, bool attacked, const Value& resources, const Value& items) {
        if (const Ref<Player> player = world.server.player(uid))
            reports::add(*player, LetterKind::Battle,
                         Value::object({{"index", attacked ? 0 : 1},
                                        {"win", won == attacked},
                                        {"client", client},
                                        {"res", reports::resources(resources)},
                                        {"rewardItem", reports::pairs(items)},
                                        {"detail", detail}}));
    };
    // Attackers get their letters through `loot`, so an attacker needs an entry there even if he
    // carries nothing away. Each reads of his own cargo.
    for (const auto& [owner, cargo] : loot)
        tell(owner, true, cargo["res"], cargo["items"]);
    // The defender and his helpers all see the sum of what was taken, in resources alone, since
    // items are shown to those who got them.
    const Value lost = sumOf(loot, "res");
    tell(defender.who.username, false, lost, {});
    for (const std::string& helper : defender.helpers)
        tell(helper, false, lost, {});
    // Battles are counted for the two named in `who`; others in `loot` and the helpers just get
    // the letter.
    const Ref<Player> player = world.server.player(attacker.who.username);
    if (player && defender.units == attacker.units) // the dead at a point are there again as soon as it is left
        countBattle(*player, true, won, defender.losses);
    if (const Ref<Player> player = world.server.player(defender.who.username))
        countBattle(*player, false, !won, attacker.losses);
}

} // namespace server
