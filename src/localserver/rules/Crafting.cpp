/*
 * Works out what a blueprint costs, the odds of each quality that a set of materials gives, and
 * the record of the finished piece. The quality is drawn from the same chances that callers can
 * ask for, while the piece is built at whatever quality it is given. It is only returned, not put
 * among the player's own; the counter "lastPiece" is what changes in the saved state.
 */
#include "localserver/rules/Crafting.h"

#include <algorithm>
#include <numeric>
#include <random>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "rules/Costs.h"

namespace server::crafting {

namespace {

/// The property at its strength for a piece of this level and quality.
Value property(const Value& row, int level, int quality)
{
    const int band = rules::propertyBand(level);
    return Value::list(
        {row["id"], Tables::column(row, "value", band).toNumber() * Tables::column(row, "qualityRate", quality).toNumber()});
}

bool has(const Value& properties, const Value& id)
{
    const auto& all = properties.items();
    return std::any_of(all.begin(), all.end(), [&](const Value& pair) { return pair[0].equals(id); });
}

Value fixedProperties(const Player& player, const Value& row, int quality)
{
    Value properties = Value::list();
    if (row["isRandomPop"].toInt() == 1)
        return properties;
    // The first id of 0 or less ends the row's list, while an id without a row of its own is just
    // skipped.
    for (int i = 1; i <= 4; ++i) {
        const int id = Tables::column(row, "popId", i).toInt();
        if (id <= 0)
            break;
        if (const Value& fixed = player.tables.row("equipment_pro", id); !fixed.isNull())
            properties.push(property(fixed, row["level"].toInt(), quality));
    }
    return properties;
}

/// From quality 3 on, each brings one more property than the last. A piece has none twice.
void addRandomProperties(Player& player, const Value& row, int quality, Value properties)
{
    // The properties come by value, yet piece() relies on the pushes showing in its own Value, so
    // a copy has to share its list.
    const auto& all = player.tables.rows("equipment_pro");
    // Fixed properties count too: quality 5 asks for three, so a piece with two fixed ones draws
    // one more. Qualities 1 and 2 draw none.
    while (static_cast<int>(properties.size()) < quality - 2) {
        std::vector<double> weights;
        for (const Value& each : all)
            weights.push_back(has(properties, each["id"]) ? 0 : std::max(0.0, each["weight"].toNumber()));
        // With every remaining weight at 0 there is nothing left to draw, and the piece keeps
        // fewer properties than its quality allows.
        if (std::accumulate(weights.begin(), weights.end(), 0.0) <= 0)
            return;
        const auto drawn = std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(player.server.random());
        properties.push(property(all[drawn], row["level"].toInt(), quality));
    }
}

} // namespace

Cost cost(const Player& player, const Value& blueprint)
{
    Cost cost;
    cost.amounts[Money] = blueprint["costMoney"].toInt();
    cost.seconds = rules::shorten(blueprint["returnTime"].toNumber(), bonus::of(player, Bonus::CraftSpeed));
    return cost;
}

std::array<double, kMostQuality> chances(const Tables& tables, const std::vector<Material>& units)
{
    std::vector<int> qualities;
    for (const Material& unit : units)
        qualities.push_back(unit.quality);
    auto result = rules::craftWeights(qualities, [&tables](int material, int result) {
        return tables.row("equipQuality", material)["quality" + std::to_string(result)].toNumber();
    });
    const double sum = std::accumulate(result.begin(), result.end(), 0.0);
    // Without any weight the lowest quality in use becomes certain: materials of 3 and 4 set index
    // 2 to 1. No materials at all give quality 1.
    if (sum <= 0)
        result[units.empty() ? 0 : std::clamp(*std::min_element(qualities.begin(), qualities.end()), 1, kMostQuality) - 1] = 1;
    else
        for (double& chance : result)
            chance /= sum;
    return result;
}

int drawQuality(Player& player, const std::vector<Material>& units)
{
    const auto weights = chances(player.tables, units);
    // Index 0 stands for quality 1.
    return 1 + std::discrete_distribution<int>(weights.begin(), weights.end())(player.server.random());
}

Value piece(Player& player, int blueprint, int quality)
{
    // The number is saved before the piece is built, so that no two pieces share a uid: after 4,
    // player "7" gets "7e5".
    const int number = player.state["lastPiece"].toInt() + 1;
    player.state.set("lastPiece", number);
    const Value& row = player.tables.row("equipment", blueprint);
    Value properties = fixedProperties(player, row, quality);
    addRandomProperties(player, row, quality, properties);
    return Value::object({{"uid", player.uid + "e" + std::to_string(number)},
                          {"eid", blueprint},
                          {"hid", ""},
                          {"pos", 0},
                          {"qlv", quality},
                          {"pop", properties}});
}

} // namespace server::crafting
