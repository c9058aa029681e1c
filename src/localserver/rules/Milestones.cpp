/*
 * Decides which level rewards a player may collect and hands them out once, plus one VIP reward a
 * day. What was collected is kept in the player's "milestones" part, under the number of the kind:
 * a flag for each level, or the day for VIP. list shows the hall and survivor rewards with their
 * status, and collect asks statusOf again before it gives anything, so a request can't skip the
 * checks.
 */
#include "localserver/rules/Milestones.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "runtime/data/Text.h"

namespace server {
namespace {

using milestones::Collected, milestones::Halls, milestones::NotReached, milestones::Vip, milestones::Waiting;

using Things = std::vector<std::pair<int, int>>;

struct Milestone {
    int level;
    // Pairs of item id and count, in the form that the player's items take.
    Things things;
};

// Any kind other than Halls gets the survivors' table, so callers must deal with Vip before they
// come here.
const std::vector<Milestone>& allOf(int kind)
{
    static const std::vector<Milestone> halls = {
        {3, {{1101, 5}, {1201, 2}, {1203, 2}}},  {5, {{1102, 2}, {1204, 2}, {1504, 1}}},  {7, {{1103, 2}, {1241, 1}, {1202, 3}}},
        {10, {{1103, 4}, {1038, 2}, {1505, 1}}}, {13, {{1104, 2}, {1038, 3}, {1502, 1}}}, {16, {{1104, 4}, {1031, 1}, {1503, 1}}},
        {19, {{1105, 2}, {1038, 5}, {1003, 1}}}, {21, {{1106, 2}, {1021, 1}, {1503, 3}}},
    };
    static const std::vector<Milestone> survivors = {
        {5, {{1011, 2}, {1042, 1}}},  {10, {{1011, 5}, {1043, 3}}}, {15, {{1012, 1}, {1042, 2}}},
        {20, {{1012, 2}, {1502, 1}}}, {30, {{1012, 4}, {1040, 1}}}, {40, {{1012, 8}, {1503, 1}}},
    };
    return kind == Halls ? halls : survivors;
}

/// What an active VIP gets on each day: never worth more than the hour of VIP that it takes to collect it.
Things daily(int level)
{
    Things things;
    // Level 7 gives 2 of item 1101 here and 7 / 5 * 2 = 2 of 1102 below. Level 10 has no
    // remainder, so it gives only 4 of 1102.
    if (level % 5 > 0)
        things.emplace_back(1101, level % 5);
    if (level >= 5)
        things.emplace_back(1102, level / 5 * 2);
    return things;
}

Value records(const Things& things)
{
    Value list = Value::list();
    for (const auto& [id, count] : things)
        list.push(Value::object({{"id", id}, {"num", count}}));
    return list;
}

/// What was collected: the day for VIP, flags by level for the others.
Value collected(Player& player, int kind)
{
    // The returned object shares its content with the player's state: collect writes its marks
    // straight into it.
    Value all = player.part("milestones");
    const std::string key = std::to_string(kind);
    if (!all[key].isObject())
        all.set(key, Value::object());
    return all[key];
}

// Stays 0 for a player without survivors, which reaches no milestone.
int highestSurvivor(const Player& player)
{
    int highest = 0;
    for (const Value& hero : heroes::all(player).items())
        highest = std::max(highest, hero["lv"].toInt());
    return highest;
}

/// The client shows these texts as they come, so they are in its language.
std::string text(const Player& player, const char* key, int level)
{
    return rt::text::replaceAll(player.tables.word(key, player.language()), "{0}", std::to_string(level));
}

} // namespace

int milestones::statusOf(Player& player, int kind, int level)
{
    if (kind == Vip) {
        // The day is looked at before the level, so whoever collected today and then rises a VIP
        // level still waits until tomorrow.
        if (isToday(collected(player, Vip)["day"].toNumber()))
            return Collected;
        // The level must be exactly the player's own: at VIP 4 the reward of level 3 can't be
        // collected instead.
        return bonus::vipActive(player) && player.profile()["vipLv"].equals(level) ? Waiting : NotReached;
    }
    // A flag wins over the level reached, so a collected milestone stays collected whatever
    // happens to the city or the survivors.
    if (collected(player, kind).has(std::to_string(level)))
        return Collected;
    const int reached = kind == Halls ? player.city.highestLevel(MeetingHall) : highestSurvivor(player);
    return reached >= level ? Waiting : NotReached;
}

Value milestones::list(Player& player, int kind)
{
    Value list = Value::list();
    if (kind == Vip) {
        // VIP rows carry no status, unlike the milestones below.
        for (const Value& row : player.tables.rows("vip"))
            list.push(Value::object({{"id", row["id"]}, {"lv", row["id"]}, {"item", records(daily(row["id"].toInt()))}}));
        return list;
    }
    for (const Milestone& one : allOf(kind))
        list.push(Value::object(
            {{"id", one.level},
             {"lv", one.level},
             {"name", text(player, kind == Halls ? "Meeting hall level {0}" : "Survivor level {0}", one.level)},
             {"dec", text(player, kind == Halls ? "Upgrade your meeting hall to level {0}." : "Train a survivor to level {0}.",
                          one.level)},
             {"status", statusOf(player, kind, one.level)},
             {"item", records(one.things)}}));
    return list;
}

void milestones::collect(Player& player, int kind, int level)
{
    const int status = statusOf(player, kind, level);
    // Asked first, so that a repeated request is refused as collected and not for an unmet
    // condition.
    require(status != Collected, "already_collected");
    require(status == Waiting, kind == Vip ? "vip_needed" : "condition_not_met");
    Things things;
    if (kind == Vip) {
        things = daily(level);
        collected(player, Vip).set("day", today());
    } else {
        const auto& all = allOf(kind);
        const auto one = std::find_if(all.begin(), all.end(), [level](const Milestone& m) { return m.level == level; });
        // A level can be reached without being a milestone: with a hall of level 5, level 4 is
        // Waiting but has no row. It must be refused before the row is read and the flag is set.
        require(one != all.end(), "not_possible");
        things = one->things;
        collected(player, kind).set(std::to_string(level), 1);
    }
    player.items.add(things);
}

} // namespace server
