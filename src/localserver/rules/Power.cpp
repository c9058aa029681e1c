/*
 * Adds up a player's power from buildings, techs, troops, traps and collected quests, each kept
 * apart so that the parts can be shown. It is worked out anew from the tables on each call and
 * changes nothing in the player.
 */
#include "localserver/rules/Power.h"

#include "localserver/rules/Counts.h"
#include "localserver/rules/MainQuests.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

/// A counted thing adds what its row says, each.
double ofCounts(const Player& player, const char* part, const char* table)
{
    // With 10 of a kind whose row says 2.5, this adds 25.
    double sum = 0;
    for (const auto& [id, count] : Counts::all(player, part))
        sum += count * player.tables.row(table, id)["power"].toNumber();
    return sum;
}

/// Levels carry their running total.
double ofLevel(const Value& row, int level) { return level > 0 ? numberAt(Tables::column(row, "effect", level), 0) : 0; }

/// Main quests whose reward was collected.
double ofQuests(const Player& player)
{
    double sum = 0;
    const Value& states = mainQuests::states(player);
    // Keys are quest ids as text, values are states; quests that aren't collected yet add nothing.
    for (std::size_t i = 0; i < states.size(); ++i)
        if (states.valueAt(i).toInt() == mainQuests::Collected)
            sum += player.tables.row("quest", rt::num::parseDigits(states.keyAt(i)))["reward_power"].toNumber();
    return sum;
}

} // namespace

Power Power::of(const Player& player)
{
    Power power;
    // The table's figure for a level already includes the levels below, so only the present level
    // is looked up. Level 0 adds nothing.
    for (const Building& building : player.city.buildings())
        power.build += ofLevel(player.tables.row("buildingsReward", building.id), building.lv);
    const Value& techs = player.research.all();
    for (std::size_t i = 0; i < techs.size(); ++i)
        power.tech += ofLevel(player.tables.row("techReward", rt::num::parseDigits(techs.keyAt(i))), techs.valueAt(i).toInt());
    power.troops = ofCounts(player, Counts::Troops, "bulletData");
    // Troops that are away come on top of the saved counts, with the same power each.
    for (const auto& [id, count] : army::away(player))
        power.troops += count * player.tables.row("bulletData", id)["power"].toNumber();
    power.traps = ofCounts(player, Counts::Traps, "trap");
    power.quests = ofQuests(player);
    return power;
}

} // namespace server
