#include "localserver/world/Army.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"

namespace server::army {

namespace {

constexpr double kTileSeconds = 15;

/// A random property, summed over what the hero wears.
double property(const Value& hero, int id)
{
    double sum = 0;
    for (const Value& piece : hero["equips"].items())
        for (const Value& pair : piece["pop"].items())
            if (pair[0].toInt() == id) {
                sum += pair[1].toNumber();
                break;
            }
    return sum;
}

/// A column of the worn pieces, by their quality.
double worn(const Player& player, const Value& hero, const char* column)
{
    double sum = 0;
    for (const Value& piece : hero["equips"].items()) {
        const Value& row = player.tables.row("equipment", piece["eid"].toInt());
        const int quality = piece["qlv"].toInt();
        if (quality >= 1)
            sum += row[column].toNumber() * numberAt(row["qualityAddition"], static_cast<std::size_t>(quality - 1));
    }
    return sum;
}

const Value& levelOf(const Player& player, const Value& hero) { return player.tables.row("herolevel", hero["lv"].toInt()); }

/// What makes all troops stronger: 1 and their bonuses.
double strengthOfAll(const Player& player, const Value& hero, bool atHome)
{
    double sum = 1 + property(hero, 22) + bonus::bodyLab(player, 1);
    for (const int research : {7, 8, 9})
        sum += bonus::research(player, research);
    for (const int skill : {20, 21})
        sum += bonus::skill(player, skill);
    for (const int buff : {7, 8, 17, 18})
        sum += bonus::buff(player, buff);
    for (const char* column : {"troop_attack", "troop_hp", "troop_hit"})
        sum += bonus::vip(player, column);
    return atHome ? sum + bonus::research(player, 15) + bonus::research(player, 18) + bonus::buff(player, 15) : sum;
}

/// What makes a class of troops stronger.
double strengthOfClass(const Player& player, const Value& hero, int type)
{
    struct Sources {
        int research, skill, attack, defence; ///< the last two are properties of equipment
    };
    constexpr Sources kClasses[] = {
        {3, 8, 14, 18}, {4, 17, 16, 20}, {5, 14, 15, 19}, {6, 11, 17, 21}}; // light, motor, heavy, siege
    if (type < 1 || type > static_cast<int>(std::size(kClasses)))
        return 0;
    const Sources& from = kClasses[type - 1];
    return bonus::research(player, from.research) + bonus::skill(player, from.skill) + property(hero, from.attack) +
           property(hero, from.defence);
}

/// The slowest unit sets the pace.
double pace(const Player& player, const Troops& troops)
{
    double slowest = std::numeric_limits<double>::max();
    for (const auto& [id, count] : troops)
        slowest = std::min(slowest, player.tables.row("bulletData", id)["speed"].toNumber() * 0.05);
    return troops.empty() ? 0 : slowest;
}

} // namespace

double gatheringSpeed(const Player& player, const Value& hero, bool isFuel)
{
    if (isFuel)
        return property(hero, 7);
    return bonus::research(player, 11) + property(hero, 6) + bonus::skill(player, 22) + bonus::buff(player, 21);
}

HeroFigures figuresOf(const Player& player, const Value& hero)
{
    const Value& level = levelOf(player, hero);
    const auto one = [&](int place) {
        for (const Value& piece : hero["equips"].items())
            if (piece["pos"].toInt() == place && piece["eid"].toInt() != 0)
                return player.tables.row("equipment", piece["eid"].toInt())["both_hand"].toInt() != 1;
        return false;
    };
    const double weapons = one(1) && one(2) ? 0.8 : 1; // two of them get in each other's way
    HeroFigures figures;
    figures.attack = level["atk"].toNumber() + worn(player, hero, "atkPower") + property(hero, 1);
    figures.defence = level["def"].toNumber() + worn(player, hero, "defensivePower") + property(hero, 3);
    figures.load = level["load"].toNumber() + worn(player, hero, "load") + property(hero, 40);
    figures.health = (level["hp"].toNumber() + worn(player, hero, "hp")) * (1 + property(hero, 39));
    figures.minDamage = level["dmg_min"].toNumber() + property(hero, 33) + weapons * worn(player, hero, "dmg_min");
    figures.maxDamage = level["dmg_max"].toNumber() + property(hero, 34) + weapons * worn(player, hero, "dmg_max");
    return figures;
}

int heroPower(const Player& player, const Value& hero)
{
    const HeroFigures figures = figuresOf(player, hero);
    return static_cast<int>(std::ceil(figures.attack + 2 * figures.defence + 0.1 * figures.health + 0.001 * figures.load +
                                      0.25 * (figures.minDamage + figures.maxDamage)));
}

std::int64_t marchSeconds(const Player& player, const Troops& troops, const Value& hero, const Place& target)
{
    const Value& profile = player.profile();
    const double way = kTileSeconds * distance({profile["x"].toInt(), profile["y"].toInt()}, target);
    const double speed = 1 + pace(player, troops) + bonus::research(player, 25) + property(hero, 5) +
                         bonus::vip(player, "marching_speed") + bonus::skill(player, 19) + bonus::buff(player, 19) +
                         bonus::bodyLab(player, 4);
    return std::max<std::int64_t>(1, static_cast<std::int64_t>(std::ceil(way / speed)));
}

std::int64_t plainSeconds(const Place& from, const Place& to)
{
    return std::max<std::int64_t>(1, static_cast<std::int64_t>(std::ceil(kTileSeconds * distance(from, to))));
}

std::int64_t limit(const Player& player, const Value& hero)
{
    double base = player.city.effect(MeetingHall, 2, true);
    if (!hero.isNull())
        base += levelOf(player, hero)["leadship"].toInt();
    return static_cast<std::int64_t>(base * (1 + property(hero, 25) + bonus::buff(player, 20)));
}

std::int64_t load(const Player& player, const Troops& troops, const Value& hero)
{
    double sum = 0;
    for (const auto& [id, count] : troops)
        sum += static_cast<double>(count) * player.tables.row("bulletData", id)["load"].toInt();
    const double more = bonus::research(player, 24) + bonus::skill(player, 7);
    if (hero.isNull())
        return static_cast<std::int64_t>(sum * (1 + more));
    const double troop = std::trunc(sum * (1 + worn(player, hero, "baseCarry") + property(hero, 8) + more));
    return static_cast<std::int64_t>(troop + levelOf(player, hero)["load"].toNumber() + worn(player, hero, "load") +
                                     property(hero, 40));
}

int slots(const Player& player) { return static_cast<int>(player.city.effect(MeetingHall, 1, true)); }

double strength(const Player& player, const Troops& troops, const Value& hero, bool atHome)
{
    const double all = strengthOfAll(player, hero, atHome);
    double sum = levelOf(player, hero)["power"].toNumber();
    for (const auto& [id, count] : troops) {
        const Value& row = player.tables.row("bulletData", id);
        sum += count * row["power"].toNumber() * (all + strengthOfClass(player, hero, row["type"].toInt()));
    }
    return sum;
}

Troops chosen(Player& player, const Value& list, std::int64_t most)
{
    const Counts home(player, Counts::Troops);
    Troops troops;
    std::int64_t sum = 0;
    for (const Value& unit : list.items()) {
        const int id = unit["id"].toInt();
        const int count = unit["count"].toInt();
        require(count > 0 && count <= home.of(id) && troops.emplace(id, count).second, "not_possible");
        sum += count;
    }
    require(sum <= most, "not_possible");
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
    for (const Value& type : player.tables.rows("bulletData"))
        list.push(Value::object({{"id", type["id"]}, {"count", home.of(type["id"].toInt())}}));
    player.send(Protocol::S_SEND_BULLET, Value::object({{"bullet", list}}));
}

void change(Player& player, const Troops& troops, int sign)
{
    if (troops.empty())
        return;
    Counts home(player, Counts::Troops);
    for (const auto& [id, count] : troops)
        home.add(id, sign * count);
    report(player);
}

std::int64_t freeBeds(const Player& player)
{
    auto room = static_cast<std::int64_t>(player.city.effect(Hospital, 1, true));
    for (const auto& [id, count] : Counts::all(player, Counts::Wounded))
        room -= count;
    for (const March* march : player.server.world().marches.of(player.uid))
        room -= countOf(march->wounded);
    return std::max<std::int64_t>(0, room);
}

void hospitalize(Player& player, const Troops& wounded)
{
    Counts beds(player, Counts::Wounded);
    auto room = static_cast<std::int64_t>(player.city.effect(Hospital, 1, true)) - beds.sum();
    for (const auto& [id, count] : wounded) {
        const std::int64_t taken = std::clamp<std::int64_t>(room, 0, count);
        beds.add(id, taken);
        room -= taken;
    }
    if (!wounded.empty())
        player.send(Protocol::S_UPDATE_WOUNDED_SOLIDER, Value::object({{"cure", beds.list()}}));
}

} // namespace server::army
