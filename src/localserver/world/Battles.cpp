/*
 * Settles every kind of fight on the map: march against march, against a base, against hordes and
 * bosses, and against the guards of a resource point. Each entry point first turns both sides into
 * one strength number, passes the two to `fight`, and gets back a share of units that each side
 * loses. Those shares are then applied to the troops, and after them come loot, captives,
 * experience and scores. The strengths have to be read before the losses are taken, because
 * marches are changed in place and the later steps still reckon with what each side had at the
 * start. Reports go out once their figures are filled in.
 */
#include "localserver/world/Battles.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>
#include <random>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Arrivals.h"
#include "localserver/world/BattleReport.h"
#include "localserver/world/Captives.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/World.h"
#include "protocol/Troops.h"
#include "runtime/data/Numbers.h"

namespace server::battles {

namespace {

/// Who can be repaired: a part of the lost, as far as there is room for them.
struct Repairs {
    // Without a player behind the units, half of the lost can be repaired and the beds never run
    // out.
    double share = 0.5;
    std::int64_t beds = std::numeric_limits<std::int64_t>::max(); ///< the server's own players have enough

    // The bonus raises the half: with 0.1 it becomes 0.5 * 1.1 = 0.55.
    static Repairs of(const Player& player) { return {0.5 * (1 + bonus::of(player, Bonus::Repairable)), army::freeBeds(player)}; }
    int take(int lost)
    {
        // Rounds up, so 7 lost at a share of 0.5 give 4 repairable. The tiny subtraction keeps
        // floating point noise from adding a unit: 100 * 0.55 comes out a hair above 55 and would
        // otherwise become 56.
        const auto taken = std::min(beds, static_cast<std::int64_t>(std::ceil(lost * share - 1e-9)));
        // The beds are used up from one kind of unit to the next, so kinds that come later may
        // find none left.
        beds -= taken;
        return static_cast<int>(taken);
    }
};

/// Takes the lost units away.
Losses suffer(Troops& troops, Troops& wounded, double share, Repairs repairs)
{
    // Changes `troops` in place and adds to `wounded`, which may already hold some from earlier
    // fights. `repairs` is a copy, so the beds count down within this one call only.
    Losses losses;
    losses.fought = troops;
    for (auto unit = troops.begin(); unit != troops.end();) {
        // Each kind is rounded by itself: of 7 units at a share of 0.5, 4 are lost, 2 of them are
        // repairable, 2 are dead and 3 fight on. A single unit survives any share below 0.5.
        const int lost = static_cast<int>(std::lround(unit->second * share));
        const int repairable = repairs.take(lost);
        if (repairable > 0)
            wounded[unit->first] += repairable;
        if (lost > 0)
            losses.lost[unit->first] = lost;
        losses.wounded += repairable;
        losses.dead += lost - repairable;
        unit->second -= lost;
        // Kinds with nobody left are erased, so that `troops.empty()` tells callers that the whole
        // force is gone.
        unit = unit->second > 0 ? std::next(unit) : troops.erase(unit);
    }
    return losses;
}

// The wounded stay with the march rather than going to a hospital here. A march whose owner is no
// player gets the default repairs.
Losses suffer(const World& world, March& march, double share)
{
    const Ref<Player> player = world.server.player(march.owner);
    return suffer(march.troops, march.wounded, share, player ? Repairs::of(*player) : Repairs{});
}

Value heroOf(const World& world, const March& march)
{
    // Null when the march has no hero or its owner is no player, so callers have to test for it
    // before they show him.
    const Ref<Player> player = world.server.player(march.owner);
    return player && !march.hero.empty() ? heroes::find(*player, march.hero) : Value();
}

double strengthOf(const World& world, const March& march)
{
    // A player's bonuses and hero count. For others it is plain count times power: 100 units with
    // a power of 3 make 300.
    if (const Ref<Player> player = world.server.player(march.owner))
        return army::strength(*player, march.troops, heroOf(world, march), false);
    double sum = 0;
    for (const auto& [id, count] : march.troops)
        sum += count * world.server.tables().row("bulletData", id)["power"].toNumber();
    return sum;
}

/// After a fight everybody learns what is left of them. Who has lost all of them gets the repairable ones back.
void settleGuests(World& world, const std::vector<March*>& guests)
{
    for (March* march : guests)
        if (march->troops.empty())
            world.marches.returnHome(*march);
        else
            world.marches.report(*march);
}

/// All who stand in a player's base, and what stands on its wall.
struct Garrison {
    Troops home;
    Value hero; ///< null when he isn't there to fight
    std::vector<March*> allies;
    double strength = 0;
    double mortal = 0; ///< the part of it that can fall. A hero defends his base again and again
    std::int64_t lostTraps = 0;

    // Adds up the strength of the owner's troops and hero, the allies and the traps, as they are
    // before the fight. It has to be built before anybody suffers.
    Garrison(World& world, Player& player) : allies(world.marches.guestsOf(player.uid))
    {
        home = Counts::all(player, Counts::Troops);
        // A hero in any other state neither adds strength, nor shows up in the report, nor learns.
        if (const Value leader = heroes::find(player); leader["state"].toInt() == heroes::AtHome)
            hero = leader;
        strength = army::strength(player, home, hero, true);
        for (const March* march : allies)
            strength += strengthOf(world, *march);
        double traps = 0, stronger = 1;
        for (const auto& [id, count] : Counts::all(player, Counts::Traps))
            traps += count * player.tables.row("trap", id)["power"].toNumber();
        // The three trap bonuses add up before they multiply: traps worth 1000 with bonuses of 0.1
        // and 0.2 count 1300.
        for (const Bonus bonus : {Bonus::TrapAttack, Bonus::TrapDefence, Bonus::TrapHealth})
            stronger += bonus::of(player, bonus);
        strength += traps * stronger;
        // What the hero is worth without any troops is subtracted, which leaves the troops, allies
        // and traps. Attackers learn from this part, so a hero alone at home yields no experience.
        mortal = strength - army::strength(player, {}, hero, true);
    }

    Side side(const World& world, const Resident& owner, const Place& place) const
    {
        // Heroes are cloned, so that the report keeps them as they were even after they have
        // learnt or been caught. The owner's hero goes first; when he is away, the first ally's
        // hero takes that place. Losses and traps are filled in by the caller, after `suffer`.
        Side side{.who = owner, .place = place};
        if (!hero.isNull())
            side.heroes.push_back(hero.clone());
        for (const March* march : allies) {
            side.helpers.insert(march->owner);
            if (const Value leader = heroOf(world, *march); !leader.isNull())
                side.heroes.push_back(leader.clone());
        }
        return side;
    }

    Losses suffer(World& world, Player& player, double share)
    {
        // Works on a copy: only the difference is written back to the player, and the wounded go
        // to his hospital. Allies are changed directly and keep their wounded with them. The
        // result is the sum for all of the defenders.
        Troops left = home, wounded;
        Losses losses = battles::suffer(left, wounded, share, Repairs::of(player));
        army::change(player, losses.lost, -1);
        army::hospitalize(player, wounded);
        for (March* march : allies)
            losses += battles::suffer(world, *march, share);
        // Has to be set before the caller copies it into the report.
        lostTraps = loseTraps(player, share);
        return losses;
    }

    static std::int64_t loseTraps(Player& player, double share)
    {
        // Traps can't be repaired: what is lost is gone. Each kind is rounded by itself, so 25 at
        // a share of 0.5 lose 13.
        Counts wall(player, Counts::Traps);
        const Value list = wall.list();
        std::int64_t sum = 0;
        for (const Value& trap : list.items()) {
            const auto lost = std::lround(trap["count"].toInt() * share);
            wall.add(trap["id"].toInt(), -lost);
            sum += lost;
        }
        // The client gets the new list whenever there was a trap on the wall, even if none fell.
        if (!list.empty())
            player.send(Protocol::S_SEND_TRAP, Value::object({{"traps", wall.list()}}));
        return sum;
    }
};

/// How much it can carry.
double roomOf(const World& world, const March& march)
{
    const Ref<Player> player = world.server.player(march.owner);
    return player ? static_cast<double>(army::load(*player, march.troops, heroOf(world, march))) : march.total;
}

/// The part of what a base doesn't protect that the march takes.
double greedOf(const World& world, const March& march)
{
    // Half by default; a bonus of 0.2 makes it 0.6.
    const Ref<Player> player = world.server.player(march.owner);
    return 0.5 * (1 + (player ? bonus::of(*player, Bonus::Plunder) : 0));
}

/// A full reward is for whoever brings his part of the strength that the boss asks for, whoever else comes along: so it
/// never pays to send a few units, nor to spread them over many marches.
struct Merit {
    // The defaults make a full part, for fights where merit doesn't matter. `full` has to stay
    // above zero, which `Party::meritOf` sees to.
    double brought = 1, full = 1;

    double part() const { return std::min(1.0, brought / full); }
    /// By chance, so that parts of a find add up to no more than the whole.
    int findsOf(World& world, int most) const
    {
        // One more than the highest random number, so the fraction added below stays under 1. With
        // `most` 4 and a part of 0.3 the sum starts at 1.2, which gives 1 in four cases of five
        // and 2 otherwise. A full part gives exactly `most`.
        constexpr double kRange = 1.0 + std::mt19937::max();
        return static_cast<int>(most * part() + world.server.random()() / kRange);
    }
};

/// What fights together: the march that leads, and those that came along.
struct Party {
    // The marches are only referred to, not owned, so they have to outlive the party.
    March& leader;
    std::vector<March*> all;
    std::vector<double> brought; ///< the strength of each, before the fight

    Party(const World& world, March& leader, const std::vector<March*>& allies) : leader(leader), all(allies)
    {
        // The leader stands at index 0. `sideOf` and the boss's drops rely on that, and `brought`
        // follows the same order.
        all.insert(all.begin(), &leader);
        for (const March* march : all)
            brought.push_back(strengthOf(world, *march));
    }
    // Uses the values kept from the start, so it gives the same answer after the party has
    // suffered.
    double strength() const { return std::accumulate(brought.begin(), brought.end(), 0.0); }
    Merit meritOf(std::size_t index, double needed) const
    {
        // The needed strength is divided among the leader and his slots, not among those who
        // really came. With 9000 needed and 2 slots, each should bring 3000, so 1500 is a part of
        // one half. The lower bound of 1 keeps `full` above zero.
        return {brought[index], std::max(1.0, needed) / static_cast<double>(1 + leader.slots.size())};
    }
    Losses suffer(const World& world, double share) const
    {
        Losses losses;
        for (March* march : all)
            losses += battles::suffer(world, *march, share);
        return losses;
    }
};

/// A base gives this up once, however many come: each march carries its part, by the room that it has.
Cost carryAway(const World& world, const Party& party, const Cost& loot)
{
    // Splits the loot by room. If the rooms together are smaller than the loot, each march is
    // filled; otherwise the loot is divided in proportion. Loot of 1000 and rooms of 300 and 100
    // give 300 and 100; rooms of 3000 and 1000 give 750 and 250.
    std::vector<double> rooms;
    for (const March* march : party.all)
        rooms.push_back(roomOf(world, *march));
    const double all = std::accumulate(rooms.begin(), rooms.end(), 0.0);
    const double sum = static_cast<double>(std::accumulate(loot.amounts.begin(), loot.amounts.end(), std::int64_t{0}));
    Cost taken;
    for (std::size_t i = 0; i < rooms.size(); ++i)
        for (std::size_t kind = 0; kind < loot.amounts.size(); ++kind) {
            // Dividing by the larger of the two sums keeps each march within its room and the
            // total within the loot. The 1.0 avoids a division by zero when there is neither room
            // nor loot.
            const double part = rooms[i] / std::max({1.0, all, sum});
            // Fractions are dropped, so rounding never hands out more than there is.
            const auto amount = static_cast<std::int64_t>(static_cast<double>(loot.amounts[kind]) * part);
            // Resources count from 1 in the cargo, but from 0 in `amounts`.
            party.all[i]->load("res", static_cast<int>(kind) + 1, amount);
            taken.amounts[kind] += amount;
        }
    return taken;
}

/// A part of what no storage protects.
void plunder(const World& world, const Party& party, Player& victim)
{
    // The protected amount holds for each resource separately, not for their sum.
    const double safe = victim.city.effect(Warehouse, 1) * (1 + bonus::of(victim, Bonus::Protection));
    const double greed = greedOf(world, party.leader);
    // Has to come before the amounts are read below.
    victim.stock.accrue();
    Cost loot;
    for (std::size_t i = 0; i < loot.amounts.size(); ++i) {
        // With 10000 in stock, 4000 protected and a greed of 0.5, 3000 are open to the party. A
        // stock below the protected amount gives 0, not a negative number.
        const double open = static_cast<double>(victim.stock.amount(static_cast<Resource>(i))) - safe;
        loot.amounts[i] = static_cast<std::int64_t>(std::max(0.0, open * greed));
    }
    // The victim loses only what was really carried off, not all that was open.
    victim.stock.take(carryAway(world, party, loot));
    victim.stock.report();
}

constexpr int kFind = 1101; ///< a small speed-up, which lies in every base of the server's own

void plunderLocal(const World& world, const Party& party, int level)
{
    // Here the loot comes from the level alone and no stock is reduced, so what `carryAway`
    // returns isn't needed. The caller marks the base as looted through `world.weaken`.
    const auto open = static_cast<std::int64_t>(static_cast<double>(locals::stock(level)) * greedOf(world, party.leader));
    Cost loot;
    loot.amounts.fill(open);
    loot.amounts[Money] = open / 4;
    carryAway(world, party, loot);
    // The find goes to the leader alone, whoever else came along.
    party.leader.load("items", kFind, 1);
}

void countDeed(const World& world, const March& march, Deed deed, double amount = 1)
{
    // Marches whose owner is no player are passed over.
    if (const Ref<Player> player = world.server.player(march.owner))
        scores::count(*player, deed, amount);
}

/// A rally is everybody's who came along, by what he has brought against that strength. A base with fewer troops than the
/// weakest resident's, as one that has just been beaten, counts less accordingly.
void countRally(const World& world, const Party& party, const Outcome& outcome, double beaten)
{
    // Both factors shrink the score for a weak base. With 300 beaten and 2 slots, the full part is
    // 600 / 3 = 200; a march that brought 100 has a merit of 0.5, times 300 / 600, which counts
    // 0.25.
    constexpr double kWeakest = 600;
    if (outcome.won && party.leader.errand == Errand::Rally)
        for (std::size_t i = 0; i < party.all.size(); ++i)
            countDeed(world, *party.all[i], Deed::WinRally,
                      party.meritOf(i, std::max(beaten, kWeakest)).part() * std::min(1.0, beaten / kWeakest));
}

/// The marches as their leader's report tells them.
Side sideOf(const World& world, const std::vector<March*>& marches, const Place& place)
{
    // `marches` must not be empty, and the first one is the leader, whose name and hero head the
    // report. The heroes are cloned, so later changes don't reach it.
    Side side;
    side.who = world.resident(marches.front()->owner).value_or(Resident{});
    side.place = place;
    for (const March* march : marches)
        if (const Value hero = heroOf(world, *march); !hero.isNull())
            side.heroes.push_back(hero.clone());
    return side;
}

/// Heroes learn from what they have beaten, unless the others hold them now.
int teach(World& world, const std::string& username, const std::string& hero, double strength)
{
    const Ref<Player> player = world.server.player(username);
    if (!player || hero.empty())
        return 0;
    // A tenth of the beaten strength, capped before the bonus: 50000 with a bonus of 0.2 gives
    // 5000 * 1.2 = 6000, while anything above a million counts as 100000. Returns 0 when there is
    // no player or no hero to learn.
    const int gain = static_cast<int>(std::min(strength / 10, 100'000.0) * (1 + bonus::of(*player, Bonus::BattleExperience)));
    heroes::addExperience(*player, gain, hero);
    return gain;
}

/// Who is caught, who is freed, and what the attackers learn. `beaten` is the strength that they have destroyed.
void settleHeroes(World& world, const Party& party, BattleReport& report, double attackerLoss, double beaten, bool surprise)
{
    // A beaten attacker loses 1 - r / 2, which exceeds 0.75 only when he had less than half of the
    // defence. So a leader's hero is at risk only after a hopeless attack, not after a close one.
    constexpr double kCrushed = 0.75; ///< part of the troops
    if (report.won) {
        const Value caught = captives::afterVictory(world, party.leader, surprise);
        report.defender.caught = caught["uid"].toText();
        if (report.defender.heroes.empty() && !caught.isNull()) // the server's own players have none else to show
            report.defender.heroes.push_back(caught);
    } else if (attackerLoss > kCrushed)
        report.attacker.caught = captives::afterDefeat(world, party.leader);
    // Comes after the captives are settled, because a hero whom the others hold isn't to learn.
    // Each march learns from the whole beaten strength, but the report names only the leader's
    // gain.
    for (const March* march : party.all) {
        const int gain = teach(world, march->owner, march->hero, beaten);
        if (march == &party.leader)
            report.attacker.learnt = gain;
    }
}

std::vector<std::pair<std::string, Value>> lootOf(const Party& party)
{
    // Takes the cargo as it is now, so plundering has to be done before this is called.
    std::vector<std::pair<std::string, Value>> loot;
    for (const March* march : party.all)
        loot.emplace_back(march->owner, march->cargo);
    return loot;
}

void againstLocal(World& world, const Party& party)
{
    March& attacker = party.leader;
    const Resident owner = world.resident(locals::nameAt(attacker.to)).value();
    // A working copy; the survivors reach the world only through `world.weaken` below.
    Troops troops = world.garrison(owner), wounded;
    // Read before the fight, since it decides both whether there is anything to take and whether
    // the attack is a surprise.
    const bool looted = world.isLooted(attacker.to);
    double defence = 0;
    for (const auto& [id, number] : troops)
        defence += number * world.server.tables().row("bulletData", id)["power"].toNumber();
    const std::vector<March*> guests = world.marches.guestsOf(owner.username);
    for (const March* march : guests)
        defence += strengthOf(world, *march);
    const Outcome outcome = fight(party.strength(), defence);
    BattleReport report{sideOf(world, party.all, attacker.from), {.who = owner, .place = attacker.to}, outcome.won};
    report.attacker.losses = party.suffer(world, outcome.attackerLoss);
    // The wounded only count in the report here; nobody takes them over.
    report.defender.losses = suffer(troops, wounded, outcome.defenderLoss, {});
    // Asked before the guests' losses are added, so it speaks of the base's own troops only.
    const bool hasFallen = !report.defender.losses.lost.empty();
    for (March* march : guests) {
        report.defender.helpers.insert(march->owner);
        report.defender.losses += suffer(world, *march, outcome.defenderLoss);
    }
    const bool loots = outcome.won && !looted;
    if (loots)
        plunderLocal(world, party, owner.level);
    // The world has to be told when troops have fallen, even after a failed attack, or when the
    // stock was taken. A base that was looted already and lost nobody stays as it is.
    if (loots || hasFallen)
        world.weaken(owner, troops, loots);
    report.loot = lootOf(party);
    settleHeroes(world, party, report, outcome.attackerLoss, defence * outcome.defenderLoss, !looted);
    report.send(world);
    settleGuests(world, guests);
    countRally(world, party, outcome, defence);
}

/// Things from a boss's list, drawn by chance.
void loadDrops(World& world, March& march, const Value& row, int count)
{
    // The same thing may be drawn more than once. An empty list gives nothing, and is tested
    // before the remainder is taken by its size.
    const auto drops = numbers(row["drop_show"]);
    for (int i = 0; i < count && !drops.empty(); ++i)
        march.load("items", static_cast<int>(drops[world.server.random()() % drops.size()]), 1);
}

struct BossFight {
    Thing boss;
    bool won = false;
    double lost = 0; ///< part of the boss's health
    Value gift = Value::list();
};

// Call this after the losses and drops, since it reads the cargo, and before the player's record
// of hordes is raised, or `isFirst` would be false for a first victory.
void tellOfBoss(World& world, const March& march, const BossFight& fight, const Losses& losses, const Merit& merit = {})
{
    const Ref<Player> player = world.server.player(march.owner);
    if (!player)
        return;
    const Thing& boss = fight.boss;
    // The same key as in the `boss` table: kind 2 at level 7 gives 207.
    Value client = Value::object({{"bossId", boss.kind * 100 + boss.level},
                                  {"lv", boss.level},
                                  {"type", boss.kind},
                                  {"x", march.to.x},
                                  {"y", march.to.y},
                                  {"lostHp", fight.lost},
                                  {"leftHp", fight.won ? 0 : world.left(march.to)},
                                  {"legionGift", fight.gift},
                                  {"isFirst", fight.won && boss.kind == Horde && boss.level > beatenHordes(*player)},
                                  {"item", reports::pairs(march.cargo["items"])},
                                  {"stuff", Value::list()},
                                  {"repair", losses.wounded},
                                  {"die", losses.dead},
                                  {"survival", losses.survivors()}});
    // Only those who brought too little see the two numbers. Rounding one down and the other up
    // keeps them apart: 2999.6 of 3000 shows as 2999, not as a full 3000.
    if (merit.part() < 1) {
        client.set("power", std::floor(merit.brought));
        client.set("fullPower", std::ceil(merit.full));
    }
    reports::add(*player, LetterKind::Boss, Value::object({{"win", fight.won}, {"client", client}}));
}

} // namespace

// With 1000 against 500, r is 0.5: the winner loses 0.125 and the loser 0.75. In a draw both lose
// half. When both strengths are zero, r is set to 0 instead of dividing, and the defender wins
// without loss.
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
    // Both are kept from before the losses, as the experience below is reckoned from them.
    const double attack = strengthOf(world, attacker), defence = strengthOf(world, defender);
    const Outcome outcome = fight(attack, defence);
    // Gathering is ended while the defender's troops are still whole, ahead of the losses below.
    if (outcome.won && defender.errand == Errand::Gather)
        gathering::end(world, defender);
    BattleReport report{sideOf(world, {&attacker}, attacker.from), sideOf(world, {&defender}, attacker.to), outcome.won};
    report.attacker.losses = suffer(world, attacker, outcome.attackerLoss);
    report.defender.losses = suffer(world, defender, outcome.defenderLoss);
    // Each side learns from what it destroyed. With 1000 against 500, the attacker has beaten 500
    // * 0.75 = 375, the defender 1000 * 0.125 = 125, which is worth 37 and 12 before bonuses.
    report.attacker.learnt = teach(world, attacker.owner, attacker.hero, defence * outcome.defenderLoss);
    report.defender.learnt = teach(world, defender.owner, defender.hero, attack * outcome.attackerLoss);
    // The attacker's entry is empty, because nothing changes hands in a fight for a tile.
    report.loot = {{attacker.owner, Value::object()}};
    report.send(world);
    // The tile is released before the loser is sent home; the result tells the caller that the
    // attacker has won it.
    if (outcome.won) {
        world.release(attacker.to);
        world.marches.returnHome(defender);
        // A defender can win and still have nobody left: in a draw a single unit rounds up to a
        // loss. With a hero he still holds the tile.
        world.marches.report(attacker);
    } else if (defender.troops.empty() && defender.hero.empty())
        arrivals::callBack(world, defender); // nobody is left
    else {
        world.marches.report(defender);
        if (defender.errand == Errand::Gather)
            gathering::afterFight(world, defender);
    }
    return outcome.won;
}

void againstBase(World& world, March& attacker, const std::vector<March*>& allies)
{
    // Built first, because it records what each march brought before any of them suffers.
    const Party party(world, attacker, allies);
    // The base may have no owner by the time the march arrives; then there is no fight and no
    // report.
    const auto owner = world.owner(attacker.to);
    if (!owner)
        return;
    const Ref<Player> victim = world.server.player(owner->username);
    if (!victim)
        return againstLocal(world, party);
    // Like the party, this has to see the defenders before their losses.
    Garrison garrison(world, *victim);
    const double attack = party.strength();
    const Outcome outcome = fight(attack, garrison.strength);
    BattleReport report{sideOf(world, party.all, attacker.from), garrison.side(world, *owner, attacker.to), outcome.won};
    report.attacker.losses = party.suffer(world, outcome.attackerLoss);
    report.defender.losses = garrison.suffer(world, *victim, outcome.defenderLoss);
    report.defender.lostTraps = garrison.lostTraps;
    if (outcome.won)
        plunder(world, party, *victim);
    report.loot = lootOf(party);
    // A victory counts as 1 and a defeat as 0. On the attackers' side only the leader's counts are
    // kept.
    battleCounts::add(*victim, "lostbuild", outcome.won);
    battleCounts::add(*victim, "losttrap", garrison.lostTraps);
    if (const Ref<Player> player = world.server.player(attacker.owner)) {
        battleCounts::add(*player, "damgbuild", outcome.won);
        battleCounts::add(*player, "damgtrap", garrison.lostTraps);
    }
    // `mortal` instead of the full strength, so that nobody learns from the part that can't fall.
    settleHeroes(world, party, report, outcome.attackerLoss, garrison.mortal * outcome.defenderLoss, true);
    // Needs `settleHeroes` to have run, as that fills in `caught`. The owner's hero learns only if
    // he was at home and nobody was caught.
    if (!garrison.hero.isNull() && report.defender.caught.empty())
        report.defender.learnt = teach(world, victim->uid, garrison.hero["uid"].toText(), attack * outcome.attackerLoss);
    // The last step for the report: loot, captives and experience have to be in it by now.
    report.send(world);
    settleGuests(world, garrison.allies);
    countRally(world, party, outcome, garrison.mortal);
}

int beatenHordes(const Player& player) { return player.state.read()["hordes"].toInt(); }

// A horde falls in one fight or not at all. After a defeat it stays untouched, and the march has
// only its losses and a letter.
void againstHorde(World& world, March& attacker)
{
    const Thing horde = world.at(attacker.to);
    const Value& row = world.server.tables().row("boss", horde.kind * 100 + horde.level);
    const double needed = row["needpower"].toNumber();
    const Outcome outcome = fight(strengthOf(world, attacker), needed);
    const Losses losses = suffer(world, attacker, outcome.attackerLoss);
    const Ref<Player> player = world.server.player(attacker.owner);
    if (outcome.won) {
        // Compared with the record before it is raised further down. A first victory over this
        // level or beyond gives three drops instead of two.
        const bool isFirst = horde.level > beatenHordes(*player);
        loadDrops(world, attacker, row, isFirst ? 3 : 2); // the report tells of the extra one
        teach(world, attacker.owner, attacker.hero, needed);
    }
    tellOfBoss(world, attacker, {.boss = horde, .won = outcome.won, .lost = outcome.won ? 1.0 : 0.0}, losses);
    if (!outcome.won)
        return;
    battleCounts::add(*player, "monsters", 1);
    scores::count(*player, Deed::DefeatHorde);
    // Beating a lower horde later doesn't lower the record.
    player->state.set("hordes", std::max(beatenHordes(*player), horde.level));
    world.use(attacker.to, 1);
}

// Unlike a horde, the boss keeps its damage between attacks, so whoever takes the last of its
// health wins, however weak the attack. A party with half of the needed power takes 0.5 / 4 =
// 0.125 of it.
void againstBoss(World& world, March& leader, const std::vector<March*>& allies)
{
    const Party party(world, leader, allies);
    const Thing boss = world.at(leader.to);
    const Value& row = world.server.tables().row("boss", boss.kind * 100 + boss.level);
    // At least 1, because the strength is divided by it.
    const double needed = std::max(1.0, row["needpower"].toNumber());
    const double strength = party.strength();
    // With the power that it asks for, four attacks bring it down.
    BossFight attack{.boss = boss, .lost = std::min(world.left(leader.to), strength / needed / 4)};
    // The tolerance lets an attack win when sums of fractions leave a trace of health behind.
    attack.won = attack.lost >= world.left(leader.to) - 1e-9;
    if (const auto trophies = numbers(row["alliance_gift"]); attack.won && !trophies.empty()) {
        attack.gift.push(Value::object({{"id", trophies[0]}}));
        if (const Alliance* alliance = world.server.alliances().of(leader.owner))
            gifts::give(world.server, *alliance, static_cast<int>(trophies[0]));
    }
    // Comes after `won` is decided by the health that was left, and before the letters, which tell
    // what is left now.
    world.use(leader.to, attack.lost);
    // Only the attackers' loss is used; whether the boss falls was decided above. With half of the
    // needed power they lose 0.75, with twice as much 0.125.
    const double share = fight(strength, needed).attackerLoss;
    for (std::size_t i = 0; i < party.all.size(); ++i) {
        March& march = *party.all[i];
        const Merit merit = party.meritOf(i, needed);
        const Losses losses = suffer(world, march, share);
        const int paid = i == 0 ? 1 : 0; // the leader's stamina is worth a find
        // At most four finds for the last blow and one for any other attack, by merit. The leader
        // gets at least one, while an ally with a part of 0.5 gets one in half of the cases when
        // the boss survives.
        loadDrops(world, march, row, std::max(paid, merit.findsOf(world, attack.won ? 4 : 1)));
        // With 8000 needed, a quarter of the health taken and a part of 0.5, the march learns from
        // 1000.
        teach(world, march.owner, march.hero, needed * attack.lost * merit.part());
        tellOfBoss(world, march, attack, losses, merit);
        countDeed(world, march, Deed::DamageBoss, merit.part());
        if (attack.won)
            countDeed(world, march, Deed::WinRally, merit.part());
    }
}

Guards guardsOf(const Tables& tables, const Thing& point)
{
    // Doubles with each level, which counts from 1: a base value of 100 gives 400 at level 3.
    Guards guards{.strength = depositOf(point.kind).guards * std::pow(2, point.level - 1)};
    const auto& monsters = tables.rows("monster");
    // A point without guards, or a table without monsters, gives no troops, and the strength stays
    // as reckoned.
    if (guards.strength <= 0 || monsters.empty())
        return guards;
    // Higher levels start again from the first row: with 5 rows, level 6 uses the same one as
    // level 1.
    const Value& monster = monsters[static_cast<std::size_t>(point.level - 1) % monsters.size()];
    // Rounded up, so there is at least one: 400 with a power of 30 makes 14.
    guards.troops[monster["id"].toInt()] =
        static_cast<int>(std::ceil(guards.strength / std::max(1.0, monster["power"].toNumber())));
    return guards;
}

bool againstGuards(World& world, March& attacker, const Guards& guards)
{
    const Ref<Player> player = world.server.player(attacker.owner);
    const Tables& tables = world.server.tables();
    const Outcome outcome = fight(strengthOf(world, attacker), guards.strength);
    // The units are looked up in another table than usual, as the guards' ids are rows of
    // `monster`.
    BattleReport report{sideOf(world, {&attacker}, attacker.from), {.place = attacker.to, .units = "monster"}, outcome.won};
    report.defender.who.username = "Local Force"; // as the game knows those who belong to nobody
    report.defender.who.role =
        tables.word(tables.row("wildResource", world.at(attacker.to).kind)["name"].text(), player->language());
    report.defender.who.power = guards.strength;
    report.attacker.losses = suffer(world, attacker, outcome.attackerLoss);
    // A copy, since `guards` can't be changed. With a share of 0 nobody is repairable, so the
    // report counts all of the fallen as dead.
    Troops dead = guards.troops, wounded;
    report.defender.losses = suffer(dead, wounded, outcome.defenderLoss, {.share = 0});
    report.loot = {{attacker.owner, Value::object()}};
    report.send(world);
    // Only a winner is reported here; after a defeat the caller has to deal with the march, going
    // by the result.
    if (outcome.won)
        world.marches.report(attacker);
    return outcome.won;
}

} // namespace server::battles
