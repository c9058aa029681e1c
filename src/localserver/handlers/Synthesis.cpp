/*
 * Crafts one material from the units that a recipe lists in up to four places. Everything is
 * tested before anything is taken, so a refusal leaves the materials as they were. The answer
 * carries the full stock and the piece made.
 */
#include <algorithm>
#include <string>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Items.h"

namespace server {

namespace {

/// One unit for each filled place of the recipe.
std::vector<Material> unitsFor(const Value& recipe)
{
    std::vector<Material> units;
    // Each place holds an id and then a quality. A place whose id is 0 counts as empty.
    for (const char* place : {"pos1", "pos2", "pos3", "pos4"})
        if (const int id = static_cast<int>(numberAt(recipe[place], 0)); id > 0)
            units.push_back({id, static_cast<int>(numberAt(recipe[place], 1))});
    return units;
}

void combine(Player& player, const Value& request)
{
    const Material made{request["id"].toInt(), request["quality"].toInt()};
    // The limits keep the recipe key below unique and small: quality stays a single digit, so id
    // 12 with quality 3 gives 123, and the largest key is 999,996.
    require(made.id > 0 && made.id < 100'000 && made.quality >= 1 && made.quality <= 6, "not_possible");
    const Value& recipe = player.tables.row("componentCombine", made.id * 10 + made.quality);
    require(!recipe.isNull() && request["num"].toInt() == 1, "not_possible");
    const auto units = unitsFor(recipe);
    // A unit may fill several places, so the stock is compared with how often it occurs: three
    // equal places need three pieces, not one.
    for (const Material& unit : units)
        require(materials::count(player, unit) >= std::count(units.begin(), units.end(), unit), "not_enough_item");

    // Takes one piece per place, so a unit listed twice is reduced twice.
    for (const Material& unit : units)
        materials::add(player, unit, -1);
    materials::add(player, made, 1);
    const Value result = Value::object({{"id", made.id}, {"quality", made.quality}, {"count", 1}});
    player.send(Protocol::S_UPDATE_STUFF, Value::object({{"stuff", materials::all(player)}, {"make", Value::list({result})}}));
}

} // namespace

void synthesisHandlers(HandlerTable& table) { table.on(Protocol::C_MATERIAL_CRAFT, &combine); }

} // namespace server
