/*
 * Compares the rows of the table `quest` with what the player has reached and remembers the
 * finished ones in the saved state. complete() looks at the rows not yet noted there, marks those
 * reached as Waiting and returns just the new ones; collect() turns Waiting into Collected and
 * pays. A quest stays completed once noted, even if its goal is no longer met, for instance when
 * the troop count falls again.
 */
#include "localserver/rules/MainQuests.h"

#include <algorithm>
#include <string>

#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace server {
namespace {

constexpr const char* kStates = "mainQuests";

/// What a main quest watches.
enum Target {
    Membership = 0,
    BuildingLevel = 1,
    NewBuilding = 2,
    Income = 3,
    HeroLevel = 4,
    TroopCount = 6,
    TrapCount = 7,
    OnMap = 9,
    Craft = 10,
    ResearchLevel = 11
};

/// What has to be done on the map.
enum MapDeed { BeatHorde = 1, Gather = 2 };

bool isReached(Player& player, const Value& quest)
{
    // Its sense depends on the type: what to build, train, craft or research, or the number of a
    // resource or a map deed. The goal below is the largest of 1 and both columns, so columns of 0
    // and 5 ask for 5, and two of 0 ask for 1.
    const int what = quest["tar_param1"].toInt();
    // The goal stands in its own column, or only in the quest's text.
    const int goal = std::max({1, quest["tar_param2"].toInt(), quest["param_C"].toInt()});
    const auto done = [&player, what](const char* part) { return player.part(part)[std::to_string(what)].toInt(); };
    switch (quest["tar_type"].toInt()) {
    case Membership: return player.profile()["legion"].toFlag();
    case BuildingLevel: return player.city.highestLevel(what) >= goal;
    case NewBuilding: return done("built") >= goal; // what stood there at the start doesn't count
    case Craft: return done("crafted") >= goal;
    case Income: // as the player reads it
        // Resources count from 1 in the table but from 0 in the cast; the range is checked first,
        // and a number outside it leaves the quest unreached.
        return what >= 1 && what <= 5 &&
               rt::num::whole(rules::incomeOf(Figures(player), static_cast<Resource>(what - 1))) >= goal;
    case HeroLevel: return heroes::find(player)["lv"].toInt() >= goal;
    case TroopCount: return Counts(player, Counts::Troops).of(what) >= goal;
    case TrapCount: return Counts(player, Counts::Traps).of(what) >= goal;
    case OnMap: return battleCounts::of(player, what == BeatHorde ? "monsters" : "gathered") >= goal;
    case ResearchLevel: return player.research.of(what) >= goal;
    default: return false;
    }
}

} // namespace

void mainQuests::begin(Player& player) { player.part(kStates); }

const Value& mainQuests::states(const Player& player) { return player.state.read()[kStates]; }

Value mainQuests::complete(Player& player)
{
    Value states = player.part(kStates);
    Value completed = Value::object();
    for (const Value& quest : player.tables.rows("quest")) {
        const std::string id = quest["id"].toText();
        // The noted states come first: they include collected quests, so none is completed twice,
        // and the player's figures needn't be looked up for them.
        if (states.has(id) || !isReached(player, quest))
            continue;
        states.set(id, static_cast<int>(Waiting));
        completed.set(id, static_cast<int>(Waiting));
    }
    return completed;
}

void mainQuests::collect(Player& player, int id)
{
    const Value& quest = player.tables.row("quest", id);
    Value states = player.part(kStates);
    const Value state = states[std::to_string(id)];
    require(!quest.isNull() && !state.isNull(), "not_possible");
    require(state.toInt() == Waiting, "already_collected");
    // Marked before paying, so that a second request is refused.
    states.set(std::to_string(id), static_cast<int>(Collected));
    // One flat list of resource id and amount in turn.
    reward::resources(player, Value::list({1, quest["reward_food"], 2, quest["reward_water"], 3, quest["reward_wood"], 4,
                                           quest["reward_iron"], 5, quest["reward_glod"]}));
    reward::items(player, quest["reward_item1"]);
    reward::items(player, quest["reward_item2"]);
    heroes::addExperience(player, quest["reward_XP"].toInt());
}

} // namespace server
