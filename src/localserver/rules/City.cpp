/*
 * Reads and changes the buildings and the rubble on a player's plots, and looks up costs,
 * conditions and effects in the tables. Both are kept in the player's state under the position
 * written as text. No copy is held here, so each question reads the state again. put, clear and
 * setRubble write without testing whether the step is allowed; isFree, conditionMet, cost and
 * itemsFor give a caller the answers to decide that beforehand.
 */
#include "localserver/rules/City.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "runtime/data/Numbers.h"

namespace server {

Value Building::record() const { return Value::object({{"id", id}, {"pos", pos}, {"lv", lv}}); }

std::vector<Building> City::buildings() const
{
    const Value& plots = player_.state.read()["builds"];
    std::vector<Building> found;
    for (std::size_t i = 0; i < plots.size(); ++i) {
        const Value& plot = plots.valueAt(i);
        found.push_back({rt::num::parseDigits(plots.keyAt(i)), plot["id"].toInt(), plot["lv"].toInt()});
    }
    // Sorted by number, because as text "10" would come before "9".
    std::sort(found.begin(), found.end(), [](const Building& a, const Building& b) { return a.pos < b.pos; });
    return found;
}

std::optional<Building> City::at(int pos) const
{
    const Value& plot = player_.state.read()["builds"][std::to_string(pos)];
    // An empty plot is told by its missing record and not by level 0, which a building may have.
    if (plot.isNull())
        return std::nullopt;
    return Building{pos, plot["id"].toInt(), plot["lv"].toInt()};
}

void City::put(const Building& building)
{
    player_.part("builds").set(std::to_string(building.pos), Value::object({{"id", building.id}, {"lv", building.lv}}));
    // Building on a plot settles its rubble for good, so that isFree holds again once clear has
    // removed the building.
    if (rubbleType(building.pos))
        setRubble(building.pos, Rubble::Cleared);
}

void City::clear(int pos) { player_.part("builds").remove(std::to_string(pos)); }

// Buildings of level 0 count here, though effects leaves them out.
int City::count(int type) const
{
    const auto all = buildings();
    return static_cast<int>(std::count_if(all.begin(), all.end(), [type](const Building& b) { return b.id == type; }));
}

int City::highestLevel(int type) const
{
    // Stays 0 if there is no such building, so a result above 0 proves that one stands with at
    // least level 1.
    int highest = 0;
    for (const Building& building : buildings())
        if (building.id == type)
            highest = std::max(highest, building.lv);
    return highest;
}

// Gives one value for each building of the type, in order of position, so that a caller can treat
// them singly; effect adds them up.
std::vector<double> City::effects(int type, int field) const
{
    const Value& row = player_.tables.row("buildingsReward", type);
    std::vector<double> found;
    for (const Building& building : buildings())
        if (building.id == type && building.lv > 0)
            found.push_back(numberAt(Tables::column(row, "effect", building.lv), static_cast<std::size_t>(field)));
    return found;
}

double City::effect(int type, int field) const
{
    double sum = 0;
    for (const double effect : effects(type, field))
        sum += effect;
    return sum;
}

// A result of 0 means that the plot has no rubble of its own.
int City::rubbleType(int pos) const { return player_.tables.row("garbagePosition", pos)["garbageid"].toInt(); }

Rubble City::rubble(int pos) const
{
    // The clamp keeps the cast inside the range 0 to 3: a stored 5 becomes 3.
    return static_cast<Rubble>(std::clamp(player_.part("garbage")[std::to_string(pos)].toInt(), 0, 3));
}

void City::setRubble(int pos, Rubble state) { player_.part("garbage").set(std::to_string(pos), static_cast<int>(state)); }

Value City::rubbleRecord(int pos) const
{
    return Value::object({{"id", rubbleType(pos)}, {"pos", pos}, {"state", static_cast<int>(rubble(pos))}});
}

Value City::rubbleRecords() const
{
    Value records = Value::list();
    // Built plots are left out, while cleared ones without a building are still listed with their
    // state.
    for (int pos = 1; pos <= 124; ++pos)
        if (isPlot(pos) && rubbleType(pos) && !at(pos))
            records.push(rubbleRecord(pos));
    return records;
}

// Plots that never had rubble pass by their type alone, as no state needs to be stored for them.
bool City::isFree(int pos) const { return isPlot(pos) && !at(pos) && (rubbleType(pos) == 0 || rubble(pos) == Rubble::Cleared); }

Cost City::cost(int type, int level) const { return levelCost(player_.tables.row("buildings", type), "costBase", level); }

std::vector<std::pair<int, int>> City::itemsFor(int type, int level) const
{
    const Value& row = player_.tables.row("buildings", type);
    const auto ids = numbers(row["costBase"]);
    const auto counts = numbers(Tables::column(row, "cost", level));
    std::vector<std::pair<int, int>> items;
    // Items begin at index 6, where ids and counts run side by side: counts[7] belongs to ids[7].
    // The shorter list sets the end, and a count of 0 asks for nothing.
    for (std::size_t i = 6; i < std::min(ids.size(), counts.size()); ++i)
        if (counts[i] > 0)
            items.emplace_back(static_cast<int>(ids[i]), static_cast<int>(counts[i]));
    return items;
}

bool City::conditionMet(int type, int level) const
{
    const auto pairs = numbers(Tables::column(player_.tables.row("buildingcondition", type), "condition", level));
    // Pairs of a building type and the level it must have reached: 3, 5 asks for type 3 at level 5
    // or more. Testing i + 1 skips a number without a partner and copes with an empty list, which
    // sets no condition.
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
        if (highestLevel(static_cast<int>(pairs[i])) < pairs[i + 1])
            return false;
    return true;
}

} // namespace server
