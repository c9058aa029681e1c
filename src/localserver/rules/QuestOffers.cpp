/*
 * Draws the quests that players are offered and pays their rewards. draw takes the next quest
 * number, seeds dice with it, picks a quality and scales time, experience, resources and items by
 * that quality's row. The finished quest is returned as a plain object, whose fields pay reads
 * later, so the names in both must agree. Storing the quest and following its state is left to the
 * caller.
 */
#include "localserver/rules/QuestOffers.h"

#include <algorithm>
#include <array>
#include <functional>
#include <random>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Merits.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"

namespace server::offers {
namespace {

constexpr int kLowestVipQuality = 3;
// The row of the drawn quality multiplies these: seconds by time_param, the others by xp_param.
constexpr int kSeconds = 300, kResources = 100, kExperience = 30, kLoyalty = 20, kContribution = 10; ///< of the plainest quest
// pay numbers the resources 1 to 5 in this same order.
constexpr std::array kResourceKeys = {"food", "water", "wood", "iron", "money"};

/// From plain to precious; a quest's quality says how far it reaches into the list.
constexpr std::array kItems = {1101, 1201, 1202, 1203, 1204, 1102, 1121, 1151, 1161, 1501,
                               1504, 1103, 1211, 1213, 1104, 1502, 1122, 1112, 1005, 1105};
constexpr std::array kSmallItems = {1101, 1102, 1121, 1151}; ///< of VIP quests, which give several

/// Each quest has chances of its own, which nothing else in the world disturbs.
class Dice {
public:
    // The same player, number and seed give the same throws. Adding, removing or moving a throw
    // therefore changes all that follow it in the quest.
    Dice(const Player& player, int quest)
        : random_(static_cast<std::uint32_t>(std::hash<std::string>()(player.uid)) + static_cast<std::uint32_t>(quest) +
                  player.server.options().seed)
    {
    }
    // The count must not be 0.
    int below(std::size_t count) { return static_cast<int>(random_() % count); }

private:
    std::mt19937 random_;
};

/// By the weights of the table.
Value drawQuality(const Player& player, int kind, Dice& dice)
{
    const auto& all = player.tables.rows("questquality");
    double sum = 0;
    const auto weight = [kind](const Value& row) {
        // Weight 0 keeps plain qualities out of VIP quests without a table of their own.
        return kind == ForVip && row["id"].toInt() < kLowestVipQuality ? 0 : row["apear_tate"].toNumber();
    };
    for (const Value& row : all)
        sum += weight(row);
    // Weights of 60, 30 and 10 and a throw of 7500 leave 75: the first row brings it to 15, the
    // second to -15, so the second is drawn.
    double left = sum * dice.below(10'000) / 10'000;
    for (const Value& row : all) {
        left -= weight(row);
        if (left < 0)
            return row;
    }
    // Reached when the table is empty, which gives null, or when all weights are 0.
    return all.empty() ? Value() : all.front();
}

double factor(const Value& quality, const char* column)
{
    const double value = quality[column].toNumber();
    // A missing or zero factor counts as 1, so that it doesn't wipe out the reward or the time.
    return value > 0 ? value : 1;
}

/// Two of the resources, more for larger bases.
void addResources(const Player& player, Value& quest, double worth, Dice& dice)
{
    const int first = dice.below(kResourceKeys.size());
    // The step from the first is 1 to 4, so the two always differ: first 3 and a throw of 2 give
    // (3 + 1 + 2) % 5 = 1.
    const int second = (first + 1 + dice.below(kResourceKeys.size() - 1)) % static_cast<int>(kResourceKeys.size());
    // A hall of level 1 gives 1.0, one of level 11 gives 2.0.
    const double size = 0.9 + 0.1 * std::max(1, player.city.highestLevel(MeetingHall));
    // Index 4 is money, given at 0.3 of the others.
    for (const int i : {first, second})
        quest.set(kResourceKeys[i], static_cast<int>(worth * kResources * size * (i == 4 ? 0.3 : 1)));
}

void addItem(const Player& player, Value& quest, int quality, int kind, Dice& dice)
{
    // Quality 1 reaches 7 items, quality 3 reaches 13, and from quality 6 on all 20. The item is
    // one of the last 8 within reach, so better quests leave the plainest behind: quality 3 draws
    // from indexes 5 to 12.
    const std::size_t reach = std::min(kItems.size(), 4 + 3 * static_cast<std::size_t>(std::max(0, quality)));
    const int item = kind == ForVip ? kSmallItems[dice.below(kSmallItems.size())]
                                    : kItems[reach - 1 - dice.below(std::min<std::size_t>(reach, 8))];
    // An item that the table doesn't know is left out, and the quest keeps its other rewards.
    if (player.tables.row("item", item).isNull())
        return;
    quest.set("item_id", item);
    const Value& vip = player.tables.row("vip", player.profile()["vipLv"].toInt());
    quest.set("item_num", 1 + (kind == ForVip ? vip["vip_quest"].toInt() : 0));
}

} // namespace

int count(const Player& player, int kind)
{
    // Only daily and alliance quests grow in number with VIP; VIP quests give more items instead.
    const char* more = kind == Daily ? "daily_quest" : kind == ForAlliance ? "alliance_quest" : nullptr;
    return kOffered + (more ? static_cast<int>(bonus::vip(player, more)) : 0);
}

Value draw(Player& player, int kind)
{
    const int number = player.state["lastQuest"].toInt() + 1;
    // Stored at once, so that no two quests of a player share an id or their dice.
    player.state.set("lastQuest", number);
    Dice dice(player, number);
    const Value row = drawQuality(player, kind, dice);
    // Without any row the quest is still drawn, with quality 1 and factors of 1.
    const int quality = std::max(1, row["id"].toInt());
    const double worth = factor(row, "xp_param");
    const int seconds = static_cast<int>(kSeconds * factor(row, "time_param"));
    Value quest = Value::object({{"id", std::to_string(number)},
                                 {"type", kind},
                                 {"quliy", quality},
                                 {"state", 0},
                                 {"remainTime", seconds},
                                 {"ntime", seconds},
                                 {"xp", static_cast<int>(kExperience * worth)}});
    addResources(player, quest, worth, dice);
    // VIP quests always try for an item, and don't throw for it; the others do so half of the
    // time.
    if (kind == ForVip || dice.below(2) == 0)
        addItem(player, quest, quality, kind, dice);
    if (kind == ForAlliance) {
        quest.set("legion_loy", static_cast<int>(kLoyalty * worth));
        quest.set("legion_con", static_cast<int>(kContribution * worth));
    }
    return quest;
}

void pay(Player& player, const Value& quest)
{
    // A quest has just two of the five resources and perhaps no item, so the other fields are
    // passed on as null.
    reward::resources(player,
                      Value::list({1, quest["food"], 2, quest["water"], 3, quest["wood"], 4, quest["iron"], 5, quest["money"]}));
    reward::items(player, Value::list({quest["item_id"], quest["item_num"]}));
    heroes::addExperience(player, quest["xp"].toInt());
    // Only alliance quests carry these two fields.
    merits::earn(player, quest["legion_loy"].toInt(), quest["legion_con"].toInt());
}

void addMarks(const Player& player, Value& body)
{
    body.set("isAutoDaily", bonus::vip(player, "Autocomplete_daily") > 0);
    body.set("isAutoLegion", bonus::vip(player, "Autocomplete_alliance") > 0);
}

} // namespace server::offers
