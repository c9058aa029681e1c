/*
 * Creates a player's heroes, reports them at login and spends skill points. A new player gets the
 * hero of type 0, dressed if there is no guide, and the other types join after requests once the
 * meeting hall is high enough. Heroes and points are kept through the heroes functions and the
 * levels in player.skills; raising a skill changes both and sends only the difference.
 */
#include "localserver/rules/Heroes.h"

#include <algorithm>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Equipment.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Heroes.h"

namespace server {

namespace {

// The uid is made of the player's and the type, so it is unique only while a player has at most
// one hero of a type: player 12 and type 3 give "12h3". The picture runs from 1 to 4, so type 5
// gets picture 2.
Value newHero(const Player& player, int type, const Value& name)
{
    return Value::object({{"uid", player.uid + "h" + std::to_string(type)},
                          {"type", type},
                          {"username", player.uid},
                          {"lv", 1},
                          {"exp", 0},
                          {"stamina", 100},
                          {"name", name},
                          {"pic", type % 4 + 1},
                          {"sex", 1},
                          {"state", 0},
                          {"isTraining", 0},
                          {"mid", ""},
                          {"killer", ""},
                          {"money", 0},
                          {"equips", Value::list()}});
}

/// What a new player owns is on him, so that he can march at once.
void dress(const Player& player, Value hero)
{
    constexpr int kWeapon = 1, kClothes = 2;              // types of equipment
    constexpr int kSlots[] = {0, /*hand*/ 1, /*body*/ 4}; // of a hero, by type
    Value worn = Value::list();
    for (Value piece : equipment::all(player).items()) {
        const int type = player.tables.row("equipment", piece["eid"].toInt())["posType"].toInt();
        // Also keeps the index into kSlots within its three entries: type 1 goes to slot 1, type 2
        // to slot 4, and entry 0 is never read.
        if (type != kWeapon && type != kClothes)
            continue;
        piece.set("hid", hero["uid"]);
        piece.set("pos", kSlots[type]);
        // Cloned after hid and pos are set, so the hero's list carries both.
        worn.push(piece.clone());
    }
    hero.set("equips", worn);
}

void prepare(Player& player)
{
    // An existing list means that the player was prepared before. Without this return the heroes
    // would be replaced and the skill point given again.
    if (heroes::all(player).isList())
        return;
    player.state.set("heroes", Value::list({newHero(player, 0, player.profile()["role"])}));
    if (player.server.options().guide == kNoGuide) // else the player learns it
        dress(player, heroes::all(player)[0]);
    heroes::setSkillPoints(player, 1);
}

/// Survivors join as the meeting hall grows.
void welcome(Player& player)
{
    const int hall = player.city.highestLevel(MeetingHall);
    // The variable may share the namespace's name, because a lookup before :: passes over
    // variables.
    Value heroes = heroes::all(player);
    for (const Value& row : player.tables.rows("heroType")) {
        // Row ids start one above the types: row 1 is type 0, the hero from prepare(), and is
        // skipped here. As this runs again and again, the search for the type keeps a survivor
        // from joining twice.
        const int type = row["id"].toInt() - 1;
        const auto isOfType = [type](const Value& hero) { return hero["type"].toInt() == type; };
        if (type <= 0 || hall < row["unlock"].toInt() || std::ranges::any_of(heroes.items(), isOfType))
            continue;
        Value hero = newHero(player, type, "");
        // The name depends on the picture, which newHero() chooses, so it can only be set
        // afterwards.
        hero.set("name", heroes::nameFor(player, hero["pic"].toInt()));
        heroes.push(hero);
        heroes::report(player, hero);
    }
}

void login(Player& player)
{
    for (const Value& hero : heroes::all(player).items())
        heroes::report(player, hero);
    player.send(Protocol::S_HERO_SKILL_DATA,
                Value::object({{"point", heroes::skillPoints(player)}, {"skillMap", player.skills.all()}}));
    heroes::changeStamina(player, 0);
}

void raiseSkill(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    const Value& row = player.tables.row("skillCondition", id);
    // The level to be reached, not the present one: at level 4 with a limit of 5 this is 5 and
    // passes, at 5 it is 6 and is refused.
    const int level = player.skills.of(id) + 1;
    const int points = heroes::skillPoints(player);
    require(!row.isNull(), "not_possible");
    require(level <= row["lv_limit"].toInt(), "max_level");
    require(points > 0, "no_skill_points");
    // First the hero's level, then pairs of a skill and the level it needs. "10, 3, 2" would ask
    // for a hero of level 10 and skill 3 at level 2. An empty list asks for nothing.
    const auto condition = numbers(row["condition"]);
    require(condition.empty() || heroes::find(player)["lv"].toInt() >= condition[0], "condition_not_met");
    for (std::size_t i = 1; i + 1 < condition.size(); i += 2)
        require(player.skills.of(static_cast<int>(condition[i])) >= condition[i + 1], "condition_not_met");

    // Nothing is changed above this line, so a refused request costs no point. The message carries
    // just the raised skill under "update", while login sends them all as "skillMap".
    player.skills.set(id, level);
    heroes::setSkillPoints(player, points - 1);
    player.send(Protocol::S_HERO_SKILL_DATA,
                Value::object({{"point", points - 1}, {"update", Value::object({{std::to_string(id), level}})}}));
}

/// The client's countdown to the next point is over.
void recoverStamina(Player& player, const Value&) { heroes::changeStamina(player, 0); }

} // namespace

void heroHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.afterRequest(&welcome);
    table.on(Protocol::C_UP_HERO_SKILL, &raiseSkill);
    table.on(Protocol::C_HERO_STAMINA, &recoverStamina);
}

} // namespace server
