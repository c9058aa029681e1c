/*
 * Lets heroes gain experience over time at the places of the table `discovery`. An entry in the
 * player's `training` holds hero, place and start for each busy slot, and the end follows from the
 * start. A training ends through finish, by a timer, at the next begin or on call; finish pays the
 * time that has passed and rates the place. Ratings also say which places are open: an entry, even
 * of 0, opens one. For what ended unseen, the clock is held at the time of its end while finish
 * runs.
 */
#include "localserver/rules/Training.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "protocol/Heroes.h"
#include "runtime/core/Loop.h"

namespace server {
namespace {

constexpr std::int64_t kHour = 3'600'000, kLongest = 6 * kHour; // milliseconds
constexpr int kSlots[] = {1, 2};
constexpr int kOpensNext = 2; // rating A

std::string keyOf(int slot) { return std::to_string(slot); }

// Not an object when the slot is free; the callers test for that before they use it.
Value entry(Player& player, int slot) { return player.part("training")[keyOf(slot)]; }

std::int64_t endOf(const Value& training) { return static_cast<std::int64_t>(training["start"].toNumber()) + kLongest; }

double efficiency(const Player& player, const Value& hero, const Value& scene)
{
    return rules::trainingEfficiency(army::heroPower(player, hero), scene["scenelevel"].toNumber());
}

// Rounded up to whole points. The default efficiency of 1 serves speedUp, which leaves the hero's
// strength out of account.
double experiencePerHour(const Player& player, const Value& scene, double efficiency = 1)
{
    return std::ceil(rules::trainingExperience(Figures(player), scene["exp"].toNumber(), efficiency));
}

int ammunitionToday(Player& player)
{
    // A count from an earlier day reads as 0, so nothing has to reset it at midnight.
    const Value used = player.part("trainingAmmo");
    return isToday(used["day"].toNumber()) ? used["count"].toInt() : 0;
}

/// A rating counts once; a good one opens the next place. Returns what it brought, as records {id, count}.
Value rate(Player& player, int scene, double rating)
{
    Value rewards = Value::list();
    Value ratings = player.part("ratings");
    const double best = ratings[std::to_string(scene)].toNumber();
    // Written so that a rating that is not a number is turned away too. As a new place starts at
    // 0, a rating of 0 brings nothing.
    if (!(rating > best))
        return rewards;
    ratings.set(std::to_string(scene), rating);
    const Value& row = player.tables.row("discovery", scene);
    // Pays each grade from 0 to 3 that is reached for the first time. Going from grade 1 to 3 pays
    // the rewards of levels 3 and 4. A best of 0 means that nothing was paid yet, so a first grade
    // of 1 pays levels 1 and 2.
    for (int i = 0; i < 4; ++i)
        if (rules::ratingOf(rating) >= i && (rules::ratingOf(best) < i || best == 0)) {
            const Value& items = Tables::column(row, "reward", i + 1);
            reward::items(player, items);
            const auto pairs = numbers(items);
            // The cell lists id and count in turn; a last number without a partner is left out.
            for (std::size_t item = 0; item + 1 < pairs.size(); item += 2)
                rewards.push(Value::object({{"id", pairs[item]}, {"count", pairs[item + 1]}}));
        }
    // The test with has keeps a rating that the next place already earned, and the row must exist,
    // so the last place opens nothing.
    const std::string next = std::to_string(scene + 1);
    if (rules::ratingOf(rating) >= kOpensNext && !ratings.has(next) && !player.tables.row("discovery", scene + 1).isNull())
        ratings.set(next, 0);
    training::reportScenes(player);
    return rewards;
}

/// What ended while nobody could say so, as in a rest of the server, has ended in its time.
bool endIfOver(Player& player, int slot)
{
    const Value training = entry(player, slot);
    if (!training.isObject() || endOf(training) > now())
        return false;
    // While this object lives, now() gives the time of the end. So finish reckons exactly six
    // hours, however late it is called.
    const Moment moment(endOf(training));
    training::finish(player, slot);
    return true;
}

void waitFor(Player& player, int slot)
{
    const Value training = entry(player, slot);
    if (!training.isObject())
        return;
    // A training that is already over gives 0 and not a negative wait.
    const auto left = static_cast<double>(std::max<std::int64_t>(0, endOf(training) - now()));
    // The timer keeps the uid and not the player, who may be gone by then. It isn't cancelled when
    // a training is finished early: endIfOver looks again, and finds the slot free or a newer
    // training whose end is still to come.
    player.server.after(left, [&server = player.server, uid = player.uid, slot] {
        if (const Ref<Player> player = server.player(uid); player && endIfOver(*player, slot))
            server.settle(*player);
    });
}

} // namespace

int training::price(Player& player) { return ammunitionToday(player) + 1; }

void training::speedUp(Player& player, std::string_view slot, int ammunition)
{
    // Any other text becomes slot 0, which start never fills, so it ends in "job_over".
    const int id = slot == "1" ? 1 : slot == "2" ? 2 : 0;
    const Value training = entry(player, id);
    require(training.isObject(), "job_over");
    // The number must match exactly, so a client with an old price is refused.
    require(ammunition == price(player), "not_enough_item");
    // The amount is also the new count of the day: after two speed-ups the price is 3, 3 is
    // stored, and the next costs 4.
    player.state.set("trainingAmmo", Value::object({{"day", today()}, {"count", ammunition}}));
    // The start isn't moved, so this hour comes on top of the six.
    const int gain = static_cast<int>(experiencePerHour(player, player.tables.row("discovery", training["scene"].toInt())));
    player.send(Protocol::S_EXPLORE_FLOATNOTICE, Value::object({{"exp", gain}}));
    heroes::addExperience(player, gain, training["hero"].toText());
    report(player, id);
}

void training::begin(Player& player)
{
    // An entry of 0 is what makes place 1 open; without it start would refuse every place.
    if (Value ratings = player.part("ratings"); ratings.empty())
        ratings.set("1", 0);
    for (const int slot : kSlots)
        endIfOver(player, slot);
}

void training::resume(Player& player)
{
    for (const int slot : kSlots)
        waitFor(player, slot);
}

void training::start(Player& player, int slot, const std::string& uid, int scene)
{
    require(slot == 1 || slot == 2, "not_possible");
    require(!entry(player, slot).isObject(), "queue_full");
    // A VIP level counts only while VIP time runs.
    const int vip = bonus::vipActive(player) ? player.profile()["vipLv"].toInt() : 0;
    require(rules::canTrain(slot, player.city.highestLevel(MeetingHall), vip), "condition_not_met");
    Value hero = uid.empty() ? Value() : heroes::find(player, uid);
    require(!hero.isNull(), "not_possible");
    // The mark isTraining keeps a hero from taking both slots. It is set only after all checks, so
    // a refusal changes nothing.
    require(hero["isTraining"].toInt() == 0 && hero["state"].toInt() < heroes::Captured, "hero_busy");
    require(player.part("ratings").has(std::to_string(scene)), "condition_not_met");

    hero.set("isTraining", 1);
    player.part("training").set(keyOf(slot), Value::object({{"hero", uid}, {"scene", scene}, {"start", now()}}));
    heroes::report(player, hero);
    report(player, slot);
    waitFor(player, slot);
}

void training::finish(Player& player, int slot)
{
    const Value training = entry(player, slot);
    if (!training.isObject())
        return;
    Value hero = heroes::find(player, training["hero"].toText());
    const int sceneId = training["scene"].toInt();
    const Value& scene = player.tables.row("discovery", sceneId);
    // endOf less kLongest is the start again. The clamp keeps the time between 0 and 6 hours, even
    // if the timer comes late.
    const double hours = static_cast<double>(std::clamp<std::int64_t>(now() - (endOf(training) - kLongest), 0, kLongest)) / kHour;
    // The slot is freed before anything is paid or sent, so another finish for it returns at once.
    // `training` still holds the entry.
    player.part("training").remove(keyOf(slot));

    // Taken before the experience is added, so a level gained now doesn't raise the efficiency of
    // the time that led to it.
    const double share = efficiency(player, hero, scene);
    hero.set("isTraining", 0);
    heroes::report(player, hero);
    // Fractions are dropped: 101 points an hour for 1.5 hours give 151.
    const int gain = static_cast<int>(experiencePerHour(player, scene, share) * hours);
    // Noted before addExperience; the report below reads the level again for newLv.
    const int level = hero["lv"].toInt();
    heroes::addExperience(player, gain, hero["uid"].toText());
    player.send(Protocol::S_EXPLOREINFO, Value::object({{"over", true}, {"id", slot}}));
    // An efficiency of 0.8 gives a rating of 0.4 after half an hour, and 0.8 from one hour on.
    const double rating = share * std::min(1.0, hours); // less than an hour says little
    const Value rewards = rate(player, sceneId, rating);
    reports::add(player, LetterKind::Training,
                 Value::object({{"heroId", hero["uid"]},
                                {"oldLv", level},
                                {"newLv", hero["lv"]},
                                {"exp", gain},
                                {"sceneId", sceneId},
                                {"curdis", rating},
                                {"item", rewards}}));
}

void training::report(Player& player, int slot)
{
    const Value training = entry(player, slot);
    // A message with the id alone stands for a free slot.
    if (!training.isObject())
        return player.send(Protocol::S_EXPLOREINFO, Value::object({{"id", slot}}));
    // Rounded up, and at least 1 as long as the entry exists; the end itself is told by finish.
    const std::int64_t left = std::max<std::int64_t>(1, (endOf(training) - now() + 999) / 1000);
    player.send(Protocol::S_EXPLOREINFO, Value::object({{"disInfo", Value::object({{"id", slot},
                                                                                   {"heroId", training["hero"]},
                                                                                   {"sceneid", training["scene"]},
                                                                                   {"remainTime", left},
                                                                                   {"costItem", price(player)}})}}));
}

void training::reportScenes(Player& player)
{
    const Value ratings = player.part("ratings");
    Value scenes = Value::list();
    // The order is that of the table. Open places without a result are sent with 0.
    for (const Value& scene : player.tables.rows("discovery"))
        if (const std::string id = scene["id"].toText(); ratings.has(id))
            scenes.push(Value::object({{"id", scene["id"]}, {"highDisc", ratings[id]}}));
    player.send(Protocol::S_EXPLOREINFO, Value::object({{"sceneList", scenes}}));
}

} // namespace server
