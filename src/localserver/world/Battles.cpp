#include "localserver/world/Battles.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/handlers/Captives.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/World.h"
#include "runtime/data/Numbers.h"

namespace server::battles {

namespace {

/// One side's numbers in a report.
struct Tally {
    std::int64_t troops = 0, wounded = 0, dead = 0;

    Tally& operator+=(const Tally& other)
    {
        troops += other.troops;
        wounded += other.wounded;
        dead += other.dead;
        return *this;
    }
};

/// Takes the lost units away; half of them can be repaired.
Tally suffer(Troops& troops, Troops& wounded, double share)
{
    Tally tally{countOf(troops), 0, 0};
    for (auto unit = troops.begin(); unit != troops.end();) {
        const int lost = static_cast<int>(std::lround(unit->second * share));
        const int repairable = (lost + 1) / 2;
        if (repairable > 0)
            wounded[unit->first] += repairable;
        tally.wounded += repairable;
        tally.dead += lost - repairable;
        unit->second -= lost;
        unit = unit->second > 0 ? std::next(unit) : troops.erase(unit);
    }
    return tally;
}

Value heroOf(const World& world, const March& march)
{
    const Ref<Player> player = world.server.player(march.owner);
    return player && !march.hero.empty() ? heroes::find(*player, march.hero) : Value();
}

double strengthOf(const World& world, const March& march)
{
    if (const Ref<Player> player = world.server.player(march.owner))
        return army::strength(*player, march.troops, heroOf(world, march), false);
    double sum = 0;
    for (const auto& [id, count] : march.troops)
        sum += count * world.server.tables().row("bulletData", id)["power"].toNumber();
    return sum;
}

Value side(const Resident& who, const Place& place, const Tally& tally, const Value& hero)
{
    Value side = Value::object({{"roleName", who.role},
                                {"username", who.username},
                                {"icon", who.icon},
                                {"x", place.x},
                                {"y", place.y},
                                {"cutpower", who.power},
                                {"troops", tally.troops},
                                {"repair", tally.wounded},
                                {"die", tally.dead},
                                {"survival", tally.troops - tally.wounded - tally.dead}});
    if (!hero.isNull())
        side.set("hero", Value::object({{"heroName", hero["name"]}, {"heroLv", hero["lv"]}, {"equips", hero["equips"]}}));
    return side;
}

void count(Player& player, const char* key, std::int64_t more)
{
    Value battles = player.part("battles");
    battles.set(key, battles[key].toNumber() + static_cast<double>(more));
}

void countBattle(Player& player, bool attacked, bool won, std::int64_t kills)
{
    count(player, won ? "win" : "lost", 1);
    count(player, attacked ? (won ? "attwin" : "attlost") : (won ? "defwin" : "deflost"), 1);
    count(player, "kills", kills);
}

/// Both read the same report, each from his own side.
void tellBoth(World& world, const std::string& attacker, const std::string& defender, const Outcome& outcome, const Value& atk,
              const Value& def, const Value& loot)
{
    const auto fell = [](const Value& side) { return side["repair"].toInt() + side["die"].toInt(); };
    const auto tell = [&](const std::string& uid, bool attacked) {
        const Ref<Player> player = world.server.player(uid);
        if (!player)
            return;
        const bool won = outcome.won == attacked;
        countBattle(*player, attacked, won, fell(attacked ? def : atk));
        reports::add(*player, LetterKind::Battle,
                     Value::object({{"index", attacked ? 0 : 1},
                                    {"win", won},
                                    {"client", Value::object({{"atk", atk}, {"def", def}})},
                                    {"res", loot}}));
    };
    tell(attacker, true);
    tell(defender, false);
}

/// All who stand in a player's base, and what stands on its wall.
struct Garrison {
    Troops home;
    std::vector<March*> allies;
    double strength = 0;
    std::int64_t lostTraps = 0;

    Garrison(World& world, Player& player)
    {
        const Value held = player.part("bullets");
        for (std::size_t i = 0; i < held.size(); ++i)
            home[rt::num::parseDigits(held.keyAt(i))] = held.valueAt(i).toInt();
        const Value hero = heroes::find(player);
        strength = army::strength(player, home, hero["state"].toInt() == 0 ? hero : Value(), true);
        for (March* march : world.marches.to(player.uid))
            if (march->errand == Errand::Reinforce && march->staying) {
                allies.push_back(march);
                strength += strengthOf(world, *march);
            }
        const Value wall = player.part("traps");
        double traps = 0;
        for (std::size_t i = 0; i < wall.size(); ++i)
            traps += wall.valueAt(i).toInt() * player.tables.row("trap", rt::num::parseDigits(wall.keyAt(i)))["power"].toNumber();
        strength += traps * (1 + bonus::research(player, 14) + bonus::buff(player, 16));
    }

    Tally suffer(World& world, Player& player, double share)
    {
        Troops left = home, wounded;
        Tally tally = battles::suffer(left, wounded, share);
        Troops lost = home;
        for (auto& [id, number] : lost)
            number -= left.contains(id) ? left.at(id) : 0;
        army::change(player, lost, -1);
        army::hospitalize(player, wounded);
        for (March* march : allies) {
            tally += battles::suffer(march->troops, march->wounded, share);
            world.marches.save(*march);
        }
        lostTraps = loseTraps(player, share);
        return tally;
    }

    static std::int64_t loseTraps(Player& player, double share)
    {
        Counts wall(player, "traps");
        const Value list = wall.list();
        std::int64_t sum = 0;
        for (const Value& trap : list.items()) {
            const auto lost = std::lround(trap["count"].toInt() * share);
            wall.add(trap["id"].toInt(), -lost);
            sum += lost;
        }
        if (!list.empty())
            player.send(Protocol::S_SEND_TRAP, Value::object({{"traps", wall.list()}}));
        return sum;
    }
};

/// Up to half of what no storage protects, as much as the march can carry.
void plunder(World& world, March& march, Player& victim)
{
    const double safe = victim.city.effect(11, 1) * (1 + bonus::research(victim, 16) + bonus::buff(victim, 11));
    victim.stock.accrue();
    Cost loot;
    double sum = 0;
    for (std::size_t i = 0; i < loot.amounts.size(); ++i) {
        const double open = static_cast<double>(victim.stock.amount(static_cast<Resource>(i))) - safe;
        loot.amounts[i] = static_cast<std::int64_t>(std::max(0.0, open / 2));
        sum += static_cast<double>(loot.amounts[i]);
    }
    double room = static_cast<double>(march.total);
    if (const Ref<Player> player = world.server.player(march.owner))
        room = static_cast<double>(army::load(*player, march.troops, heroOf(world, march)));
    for (std::size_t i = 0; i < loot.amounts.size(); ++i) {
        if (sum > room)
            loot.amounts[i] = static_cast<std::int64_t>(static_cast<double>(loot.amounts[i]) * room / sum);
        march.load("res", static_cast<int>(i) + 1, loot.amounts[i]);
    }
    victim.stock.take(loot);
    victim.stock.report();
}

void plunderLocal(World& world, March& march, int level)
{
    const Ref<Player> player = world.server.player(march.owner);
    const std::int64_t room = army::load(*player, march.troops, heroOf(world, march)) / 5;
    for (int code = 1; code <= 5; ++code)
        march.load("res", code, std::min(room, locals::stock(level) / (code == 5 ? 4 : 1)));
    world.loot(march.to);
}

/// What fights together: the march that leads, and those that came along.
struct Party {
    March& leader;
    std::vector<March*> all;

    Party(March& leader, const std::vector<March*>& allies) : leader(leader), all(allies) { all.insert(all.begin(), &leader); }
    double strength(const World& world) const
    {
        double sum = 0;
        for (const March* march : all)
            sum += strengthOf(world, *march);
        return sum;
    }
    Tally suffer(double share) const
    {
        Tally tally;
        for (March* march : all)
            tally += battles::suffer(march->troops, march->wounded, share);
        return tally;
    }
};

void settleHeroes(World& world, March& attacker, const Outcome& outcome, bool surprise)
{
    constexpr double kCrushed = 0.75; ///< part of the troops
    if (outcome.won)
        captives::afterVictory(world, attacker, surprise);
    else if (outcome.attackerLoss > kCrushed)
        captives::afterDefeat(world, attacker);
}

void againstLocal(World& world, const Party& party)
{
    March& attacker = party.leader;
    const Resident owner = world.resident(locals::nameAt(attacker.to)).value();
    Troops troops = locals::troops(world.server.tables(), owner.level), wounded;
    const bool looted = world.isLooted(attacker.to);
    if (looted) // those who were just beaten have few left
        suffer(troops, wounded, 0.5);
    double defence = 0;
    for (const auto& [id, number] : troops)
        defence += number * world.server.tables().row("bulletData", id)["power"].toNumber();
    const Outcome outcome = fight(party.strength(world), defence);
    const auto self = world.resident(attacker.owner).value_or(Resident{});
    const Tally atk = party.suffer(outcome.attackerLoss);
    const Tally def = suffer(troops, wounded, outcome.defenderLoss);
    if (outcome.won && !looted)
        for (March* march : party.all)
            plunderLocal(world, *march, owner.level);
    tellBoth(world, attacker.owner, "", outcome, side(self, attacker.from, atk, heroOf(world, attacker)),
             side(owner, attacker.to, def, {}), reports::resources(attacker.cargo["res"]));
    settleHeroes(world, attacker, outcome, !looted);
}

/// Things from a boss's list, drawn by chance.
void loadDrops(World& world, March& march, const Value& row, int count)
{
    const auto drops = numbers(row["drop_show"]);
    for (int i = 0; i < count && !drops.empty(); ++i)
        march.load("items", static_cast<int>(drops[world.server.random()() % drops.size()]), 1);
}

void tellOfBoss(World& world, const March& march, const Thing& boss, bool won, double lost, const Tally& tally, const Value& gift)
{
    const Ref<Player> player = world.server.player(march.owner);
    const Value client = Value::object({{"bossId", boss.kind * 100 + boss.level},
                                        {"lv", boss.level},
                                        {"type", boss.kind},
                                        {"x", march.to.x},
                                        {"y", march.to.y},
                                        {"lostHp", lost},
                                        {"leftHp", won ? 0 : world.left(march.to)},
                                        {"legionGift", gift},
                                        {"isFirst", won && boss.kind == Horde && boss.level > player->state["hordes"].toInt()},
                                        {"item", reports::pairs(march.cargo["items"])},
                                        {"stuff", Value::list()},
                                        {"repair", tally.wounded},
                                        {"die", tally.dead},
                                        {"survival", tally.troops - tally.wounded - tally.dead}});
    reports::add(*player, LetterKind::Boss, Value::object({{"win", won}, {"client", client}}));
}

void teach(World& world, const March& march, double strength)
{
    if (const Ref<Player> player = world.server.player(march.owner); player && !march.hero.empty())
        heroes::addExperience(*player, static_cast<int>(std::min(strength / 10, 100'000.0)), march.hero);
}

} // namespace

Outcome fight(double attack, double defence)
{
    const bool won = attack > defence;
    const double stronger = std::max(attack, defence);
    const double r = stronger > 0 ? std::min(attack, defence) / stronger : 0;
    const double winner = r * r / 2, loser = 1 - r / 2;
    return {won, won ? winner : loser, won ? loser : winner};
}

bool againstMarch(World& world, March& attacker, March& defender)
{
    const Outcome outcome = fight(strengthOf(world, attacker), strengthOf(world, defender));
    if (outcome.won && defender.errand == Errand::Gather)
        gathering::end(world, defender);
    const auto self = world.resident(attacker.owner).value_or(Resident{});
    const auto other = world.resident(defender.owner).value_or(Resident{});
    const Tally atk = suffer(attacker.troops, attacker.wounded, outcome.attackerLoss);
    const Tally def = suffer(defender.troops, defender.wounded, outcome.defenderLoss);
    tellBoth(world, attacker.owner, defender.owner, outcome, side(self, attacker.from, atk, heroOf(world, attacker)),
             side(other, attacker.to, def, heroOf(world, defender)), Value::object());
    if (outcome.won) {
        world.release(attacker.to);
        world.marches.returnHome(defender);
    } else
        world.marches.save(defender);
    return outcome.won;
}

void againstBase(World& world, March& attacker, const std::vector<March*>& allies)
{
    const Party party(attacker, allies);
    const auto owner = world.owner(attacker.to);
    if (!owner || owner->shield > now() / 1000)
        return;
    const Ref<Player> victim = world.server.player(owner->username);
    if (!victim)
        return againstLocal(world, party);
    Garrison garrison(world, *victim);
    const Outcome outcome = fight(party.strength(world), garrison.strength);
    const auto self = world.resident(attacker.owner).value_or(Resident{});
    const Tally atk = party.suffer(outcome.attackerLoss);
    const Tally def = garrison.suffer(world, *victim, outcome.defenderLoss);
    if (outcome.won)
        for (March* march : party.all)
            plunder(world, *march, *victim);
    count(*victim, "lostbuild", outcome.won);
    count(*victim, "losttrap", garrison.lostTraps);
    if (const Ref<Player> player = world.server.player(attacker.owner)) {
        count(*player, "damgbuild", outcome.won);
        count(*player, "damgtrap", garrison.lostTraps);
    }
    tellBoth(world, attacker.owner, victim->uid, outcome, side(self, attacker.from, atk, heroOf(world, attacker)),
             side(*owner, attacker.to, def, {}), reports::resources(attacker.cargo["res"]));
    settleHeroes(world, attacker, outcome, true);
}

void againstHorde(World& world, March& attacker)
{
    const Thing horde = world.at(attacker.to);
    const Value& row = world.server.tables().row("boss", horde.kind * 100 + horde.level);
    const double needed = row["needpower"].toNumber();
    const Outcome outcome = fight(strengthOf(world, attacker), needed);
    const Tally tally = suffer(attacker.troops, attacker.wounded, outcome.attackerLoss);
    const Ref<Player> player = world.server.player(attacker.owner);
    if (outcome.won) {
        loadDrops(world, attacker, row, 2);
        teach(world, attacker, needed);
    }
    tellOfBoss(world, attacker, horde, outcome.won, outcome.won ? 1 : 0, tally, Value::list());
    if (!outcome.won)
        return;
    count(*player, "monsters", 1);
    player->state.set("hordes", std::max(player->state["hordes"].toInt(), horde.level));
    world.use(attacker.to, 1);
}

void againstBoss(World& world, const std::vector<March*>& marches)
{
    const Place place = marches.front()->to;
    const Thing boss = world.at(place);
    const Value& row = world.server.tables().row("boss", boss.kind * 100 + boss.level);
    const double needed = std::max(1.0, row["needpower"].toNumber());
    double strength = 0;
    for (const March* march : marches)
        strength += strengthOf(world, *march);
    // With the power that it asks for, four attacks bring it down.
    const double lost = std::min(world.left(place), strength / needed / 4);
    const bool fell = lost >= world.left(place) - 1e-9;
    const double share = fight(strength, needed).attackerLoss;
    const auto trophies = numbers(row["alliance_gift"]);
    const Value gift = fell && !trophies.empty() ? Value::list({Value::object({{"id", trophies[0]}})}) : Value::list();
    if (const Alliance* alliance = world.server.alliances().of(marches.front()->owner); alliance && !gift.empty())
        gifts::give(world.server, *alliance, static_cast<int>(trophies[0]));
    world.use(place, lost);
    for (March* march : marches) {
        const Tally tally = suffer(march->troops, march->wounded, share);
        loadDrops(world, *march, row, fell ? 4 : 1);
        teach(world, *march, needed * lost);
        tellOfBoss(world, *march, boss, fell, lost, tally, gift);
    }
}

bool againstGuards(World& world, March& attacker, double strength)
{
    const Outcome outcome = fight(strengthOf(world, attacker), strength);
    suffer(attacker.troops, attacker.wounded, outcome.attackerLoss);
    return outcome.won;
}

} // namespace server::battles
