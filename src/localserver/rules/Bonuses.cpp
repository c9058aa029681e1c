/*
 * Works out what research, skills, buildings, equipment, buffs and VIP are worth to a player, by
 * taking his level or end time and looking up the value in the tables. rules::freeSeconds asks
 * through a Figures object, and the functions in bonus wrap such calls for other server code.
 * Buffs and VIP are weighed by the part of the time since a given moment in which they ran; the
 * other sources count as they stand now.
 */
#include "localserver/rules/Bonuses.h"

#include <algorithm>
#include <cmath>

#include "localserver/rules/Buffs.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/rules/Vip.h"
#include "rules/Limits.h"

namespace server {

namespace {

/// For how much of the time since then something ran that ends, or ended, at `end`. Of no time: whether it runs.
double runningPart(double end, std::int64_t since)
{
    const auto time = static_cast<double>(now()), start = static_cast<double>(since);
    if (end > time)
        return 1;
    // With a start of 1000, a time of 5000 and an end of 2000 the part is 1000 / 4000, or 0.25. An
    // end before the start is clamped to 0. The test of start keeps a span of zero out of the
    // division.
    return start < time ? std::clamp((end - start) / (time - start), 0.0, 1.0) : 0;
}

/// A random property, summed over what the hero wears.
double propertyOf(const Value& hero, int id)
{
    double sum = 0;
    for (const Value& piece : hero["equips"].items())
        for (const Value& pair : piece["pop"].items())
            if (pair[0].toInt() == id) {
                // The break after this lets only the first matching pair of a piece count.
                sum += pair[1].toNumber();
                break;
            }
    return sum;
}

} // namespace

double Figures::research(int id) const
{
    const int level = player_.research.of(id);
    // Level 0 gives 0 without asking the table for a column.
    return level > 0 ? numberAt(Tables::column(player_.tables.row("techReward", id), "effect", level), 1) : 0;
}

double Figures::skill(int id) const
{
    const int level = player_.skills.of(id);
    const double value = level > 0 ? Tables::column(player_.tables.row("skillReward", id), "effect", level).toNumber() : 0;
    // A single NaN would spoil every sum that it enters, so it counts as 0.
    return std::isnan(value) ? 0 : value;
}

std::vector<double> Figures::building(int type, int field) const { return player_.city.effects(type, field); }

double Figures::equipment(int property) const
{
    double sum = 0;
    // Properties without this flag give 0 here, though worn still reads them for the one hero of
    // this object.
    if (player_.tables.row("equipment_pro", property)["isCitybuff"].toInt() == 1)
        for (const Value& hero : heroes::all(player_).items())
            sum += propertyOf(hero, property);
    return sum;
}

double Figures::worn(int property) const { return propertyOf(hero_, property); }

double Figures::buff(int id) const
{
    const double part = runningPart(buffs::end(player_, id), since_);
    // A buff with an effect of 20 that ran for a quarter of the time gives 5.
    return part > 0 ? part * player_.tables.row("buff", id)["effect_num"].toNumber() : 0;
}

double Figures::vip(const char* column) const
{
    const double part = runningPart(vip::end(player_), since_);
    // The present VIP level is used for the whole span, even if it was lower at its start.
    return part > 0 ? part * player_.tables.row("vip", player_.profile()["vipLv"].toInt())[column].toNumber() : 0;
}

bool Figures::isBodyLabOn() const { return bonus::bodyLabLeft(player_) > 0; }

rules::Unit Figures::unit(int id) const
{
    const Value& row = player_.tables.row("bulletData", id);
    return {row["speed"].toNumber(), row["load"].toNumber(), row["upkeep"].toNumber()};
}

namespace bonus {

// Falls below zero once the time is over, so callers have to test for more than 0.
double bodyLabLeft(const Player& player) { return player.state.read()["labEnd"].toNumber() - static_cast<double>(now()); }
// A second start replaces the old end and does not add to it, unlike buffs::run.
void startBodyLab(Player& player, std::int64_t milliseconds) { player.state.set("labEnd", now() + milliseconds); }

double vip(const Player& player, const char* column) { return Figures(player).vip(column); }
bool vipActive(const Player& player) { return vip::end(player) > static_cast<double>(now()); }
int freeSeconds(const Player& player) { return rules::freeSeconds(Figures(player)); }

} // namespace bonus
} // namespace server
