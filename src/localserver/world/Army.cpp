/*
 * Works out what troops can do under a player and a hero, and keeps count of the units at home.
 * For the first part the figures of player and hero are gathered, together with the hero's level
 * row and equipment where they matter, and the formulas are left to `rules`. For the second,
 * `chosen` checks a request against the units at home, `change` moves them out or in, and
 * `hospitalize` takes in the wounded that marches bring. The client is sent the new counts after a
 * change.
 */
#include "localserver/world/Army.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/Troops.h"
#include "rules/Limits.h"
#include "rules/Marches.h"
#include "runtime/data/Numbers.h"

namespace server::army {

namespace {

const Value& levelOf(const Tables& tables, const Value& hero) { return tables.row("herolevel", hero["lv"].toInt()); }
const Value& levelOf(const Player& player, const Value& hero) { return levelOf(player.tables, hero); }

/// What a level, or a piece of some quality, gives.
HeroFigures given(const Value& row, const char* attack, const char* defence, double quality)
{
    // Level rows and equipment rows share these columns except for attack and defence, whose names
    // the caller gives. A quality of 1 takes the row as it is, 0 makes all of it nothing.
    const auto value = [&](const char* column) { return row[column].toNumber() * quality; };
    return HeroFigures{.attack = value(attack),
                       .defence = value(defence),
                       .health = value("hp"),
                       .minDamage = value("dmg_min"),
                       .maxDamage = value("dmg_max"),
                       .load = value("load"),
                       .troopLoad = value("baseCarry")};
}

/// 1 and what makes troops of a class stronger, from 1: light, motor, heavy and siege.
double strengthOf(const Figures& figures, int type, bool atHome)
{
    // Shares are added up, not multiplied: 0.1 for the attack of all troops and 0.2 for the attack
    // of light ones make 1.3, not 1.32. Attack, defence and health weigh the same here.
    double sum = 1;
    const auto add = [&](Bonus bonus) { sum += rules::bonusOf(figures, bonus); };
    for (const Bonus bonus : {Bonus::TroopAttack, Bonus::TroopDefence, Bonus::TroopHealth})
        add(bonus);
    if (atHome)
        for (const Bonus bonus : {Bonus::AttackAtHome, Bonus::DefenceAtHome})
            add(bonus);
    constexpr Bonus kClasses[][2] = {{Bonus::LightAttack, Bonus::LightDefence},
                                     {Bonus::MotorAttack, Bonus::MotorDefence},
                                     {Bonus::HeavyAttack, Bonus::HeavyDefence},
                                     {Bonus::SiegeAttack, Bonus::SiegeDefence}};
    // Types count from 1 and the array from 0, so type 2 reads the motor pair. A type outside 1 to
    // 4 keeps what is common to all troops.
    if (type >= 1 && type <= static_cast<int>(std::size(kClasses)))
        for (const Bonus bonus : kClasses[type - 1])
            add(bonus);
    return sum;
}

} // namespace

double gatheringSpeed(const Player& player, const Value& hero, bool isFuel)
{
    return bonus::of(player, isFuel ? Bonus::FuelGatheringSpeed : Bonus::GatheringSpeed, hero);
}

HeroFigures plainFigures(const Tables& tables, const Value& hero) { return given(levelOf(tables, hero), "atk", "def", 1); }

HeroFigures figuresOf(const Player& player, const Value& hero)
{
    std::vector<rules::Piece> worn;
    for (const Value& piece : hero["equips"].items()) {
        const Value& row = player.tables.row("equipment", piece["eid"].toInt());
        const int level = piece["qlv"].toInt();
        // Quality levels count from 1: level 3 reads the entry at index 2. At level 0 the factor
        // is 0, so the piece adds no figures of its own but is still handed on with its position.
        const double quality = level >= 1 ? numberAt(row["qualityAddition"], static_cast<std::size_t>(level - 1)) : 0;
        // A piece that the table doesn't know is left out, as it has neither figures nor a known
        // grip.
        if (!row.isNull())
            worn.push_back(
                {given(row, "atkPower", "defensivePower", quality), piece["pos"].toInt(), row["both_hand"].toInt() == 1});
    }
    const Figures figures(player, hero);
    // Level and pieces go in separately, and `rules` asks back through the function for what the
    // player's and hero's figures add to a property of worn equipment.
    return rules::heroFigures(plainFigures(player.tables, hero), worn,
                              [&figures](int property) { return figures.worn(property); });
}

int heroPower(const Player& player, const Value& hero) { return rules::powerOf(figuresOf(player, hero)); }

std::int64_t marchSeconds(const Player& player, const Troops& troops, const Value& hero, const Place& target)
{
    const Value& profile = player.profile();
    const Figures figures(player, hero);
    const double way = distance({profile["x"].toInt(), profile["y"].toInt()}, target);
    // At least a second, even when the target is the base's own tile and the way is 0.
    return std::max<std::int64_t>(1, rt::num::toInt64(rules::marchSeconds(figures, rules::paceOf(figures, troops), way)));
}

std::int64_t plainSeconds(const Place& from, const Place& to)
{
    return std::max<std::int64_t>(1, rt::num::toInt64(rules::plainSeconds(distance(from, to))));
}

std::int64_t limit(const Player& player, const Value& hero)
{
    return rt::num::toInt64(rules::troopLimit(Figures(player, hero), levelOf(player, hero)["leadship"].toInt()));
}

std::int64_t load(const Player& player, const Troops& troops, const Value& hero)
{
    const HeroFigures figures = figuresOf(player, hero);
    // A hero brings two loads, one for the troops and one of his own, and the rule gets them
    // apart. Without a hero it gets a null pointer instead, and `led` goes unused.
    const rules::HeroLoad led{figures.troopLoad, figures.load};
    return rt::num::toInt64(rules::loadOf(Figures(player, hero), troops, hero.isNull() ? nullptr : &led));
}

int slots(const Player& player) { return rules::marchLimit(Figures(player)); }

double strength(const Player& player, const Troops& troops, const Value& hero, bool atHome)
{
    const Figures figures(player, hero);
    // The hero's level counts once and isn't raised by bonuses. Troops count by number, power and
    // bonuses: 100 units of power 2 at a strength of 1.3 add 260.
    double sum = levelOf(player, hero)["power"].toNumber();
    for (const auto& [id, count] : troops) {
        const Value& row = player.tables.row("bulletData", id);
        sum += count * row["power"].toNumber() * strengthOf(figures, row["type"].toInt(), atHome);
    }
    return sum;
}

Troops chosen(Player& player, const Value& list, std::int64_t most)
{
    // Checks and collects, but takes nothing from home; that is for `change` with a sign of -1.
    const Counts home(player, Counts::Troops);
    Troops troops;
    std::int64_t sum = 0;
    for (const Value& unit : list.items()) {
        const int id = unit["id"].toInt();
        const int count = unit["count"].toInt();
        // A type may be named once. With 50 at home, two entries of 40 would each pass the
        // comparison below, though together they are 80.
        require(count > 0 && troops.emplace(id, count).second, "not_possible");
        require(count <= home.of(id), "not_enough_troops");
        sum += count;
    }
    require(sum <= most, "no_room");
    return troops;
}

Troops away(const Player& player)
{
    Troops all;
    for (const March* march : std::as_const(player.server.world().marches).of(player.uid))
        add(all, march->troops);
    return all;
}

void report(Player& player)
{
    const Counts home(player, Counts::Troops);
    Value list = Value::list();
    // Goes through the table and not through the counts, so a type whose last unit has left is
    // sent with 0 and the client doesn't keep the old number.
    for (const Value& type : player.tables.rows("bulletData"))
        list.push(Value::object({{"id", type["id"]}, {"count", home.of(type["id"].toInt())}}));
    player.send(Protocol::S_SEND_BULLET, Value::object({{"bullet", list}}));
}

void change(Player& player, const Troops& troops, int sign)
{
    // Without units there is nothing to tell, so the client gets no message either.
    if (troops.empty())
        return;
    Counts home(player, Counts::Troops);
    // The sign is 1 for units that come home and -1 for those that leave. The amounts aren't
    // compared with what is there, which `chosen` does for a request.
    for (const auto& [id, count] : troops)
        home.add(id, sign * count);
    report(player);
}

std::int64_t freeBeds(const Player& player)
{
    auto room = rt::num::toInt64(rules::roomOf(Figures(player), Hospital));
    for (const auto& [id, count] : Counts::all(player, Counts::Wounded))
        room -= count;
    // Wounded on marches count as if they were in bed already, which is why `hospitalize` can take
    // them in without asking for room. Of 500 places, 300 taken at home and 150 on marches leave
    // 50.
    for (const March* march : player.server.world().marches.of(player.uid))
        room -= countOf(march->wounded);
    // More beds may be taken than there is room for, and then the answer is 0, not a negative
    // number.
    return std::max<std::int64_t>(0, room);
}

void hospitalize(Player& player, const Troops& wounded)
{
    Counts beds(player, Counts::Wounded);
    for (const auto& [id, count] : wounded)
        beds.add(id, count);
    // The message carries the whole list after the additions, not just the newcomers.
    if (!wounded.empty())
        player.send(Protocol::S_UPDATE_WOUNDED_SOLIDER, Value::object({{"cure", beds.list()}}));
}

} // namespace server::army
