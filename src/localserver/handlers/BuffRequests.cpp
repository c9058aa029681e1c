/*
 * Starts buffs of a base, either for materials or at once with gold for what is missing. Both ways
 * take their needs from the same function, which also checks the conditions, and both end in pay.
 * Buffs that still run are added to the city data.
 */
#include "localserver/rules/Buffs.h"

#include <algorithm>
#include <string>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Items.h"
#include "rules/Prices.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

void addToCity(Player& player, Value& body)
{
    Value list = Value::list();
    const Value buffs = player.part("buffs");
    for (std::size_t i = 0; i < buffs.size(); ++i) {
        // Buffs are kept by id with their end in milliseconds; those that are over are skipped.
        // The rest is cut to seconds plus one, so 1500 ms are sent as 2 and 200 ms as 1, never 0.
        const double left = buffs.valueAt(i).toNumber() - static_cast<double>(now());
        if (left > 0)
            list.push(
                Value::object({{"id", rt::num::parseDigits(buffs.keyAt(i))}, {"etime", static_cast<int>(left / 1000) + 1}}));
    }
    body.set("buffcd", list);
}

struct Need {
    Material material;
    int count;
};

/// What the buff of a request asks for.
std::vector<Need> needs(Player& player, const Value& request)
{
    const Value& row = player.tables.row("buff", request["id"].toInt());
    require(!row.isNull(), "not_possible");
    require(player.city.highestLevel(MeetingHall) >= player.tables.row("baseLevel", row["type"].toInt())["level"].toInt(),
            "condition_not_met");
    const auto cost = numbers(row["cost"]);
    std::vector<Need> needs;
    // The cost is a flat list of threes: two numbers for the Material, then the count. Six numbers
    // make two needs. Comparing i + 2 with the size ignores an incomplete end and copes with an
    // empty list.
    for (std::size_t i = 0; i + 2 < cost.size(); i += 3)
        needs.push_back({{static_cast<int>(cost[i]), static_cast<int>(cost[i + 1])}, static_cast<int>(cost[i + 2])});
    return needs;
}

void pay(Player& player, int id, const std::vector<Need>& needs)
{
    // Tests nothing itself: callers must have checked the materials or charged for them.
    for (const Need& need : needs)
        materials::add(player, need.material, -need.count);
    materials::report(player);
    const int time = player.tables.row("buff", id)["effect_time"].toInt();
    // A row without a positive effect_time runs for 3600.
    buffs::run(player, id, time > 0 ? time : 3600);
}

void start(Player& player, const Value& request)
{
    const auto needed = needs(player, request);
    // All needs are checked before pay takes the first, so a refusal takes nothing.
    for (const Need& need : needed)
        require(materials::count(player, need.material) >= need.count, "not_enough_item");
    pay(player, request["id"].toInt(), needed);
}

void startAtOnce(Player& player, const Value& request)
{
    const auto needed = needs(player, request);
    std::int64_t gold = 0;
    for (const Need& need : needed) {
        // Rows are numbered by id and quality together: id 12 with quality 3 is row 123.
        const Value& price = player.tables.row("instantMaterial", need.material.id * 10 + need.material.quality);
        gold += rules::priceOfMissing(need.count, materials::count(player, need.material), price["diamond"].toInt());
    }
    // Charged before materials are touched, so that a refusal here leaves them as they were.
    player.stock.payGold(gold);
    pay(player, request["id"].toInt(), needed);
}

} // namespace

void buffHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.on(Protocol::C_START_BUFF, &start);
    table.on(Protocol::C_INSTANT_BUFF, &startAtOnce);
}

} // namespace server
