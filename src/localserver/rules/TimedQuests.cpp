/*
 * Runs the quests that finish by waiting: it draws offers, counts a started quest down as a job of
 * its kind, and pays the reward. An offer has state 0 and a started quest state 1; that a quest is
 * finished is not stored but worked out from the player's jobs. The lists and the numbers of
 * offers lie in the player's state, by kind. Starting, ending, renewing and collecting close with
 * a report of the whole kind, while drawInTime and fill don't call report themselves.
 */
#include "localserver/rules/TimedQuests.h"

#include <algorithm>
#include <limits>
#include <string>

#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "localserver/rules/Refusal.h"
#include "protocol/Quests.h"

namespace server {
namespace {

using offers::Daily, offers::ForAlliance, offers::ForVip;

constexpr int kKinds[] = {Daily, ForAlliance, ForVip};
constexpr std::int64_t kRefresh = 6 * 3'600'000;
// Read at kind - 1, so the kinds must be 1 to 3 in this order.
constexpr const char* kFinishKeys[] = {"daily", "legion", "vip"};

// Kind 1 gives Job::DailyQuest itself, so the jobs of the other kinds must follow it in the enum,
// in the order of the kinds.
Job jobOf(int kind) { return static_cast<Job>(static_cast<int>(Job::DailyQuest) + kind - 1); }

Value listOf(Player& player, int kind) { return player.part("timedQuests")[std::to_string(kind)]; }

/// So many at the most, the oldest first. What was started stays.
void dropOffers(Player& player, int kind, int most = std::numeric_limits<int>::max())
{
    // A started quest doesn't use up `most`, as the test for it comes first. With most = 2, the
    // states 0, 1, 0, 0 leave the second and the fourth quest.
    Value list = Value::list();
    for (const Value& quest : listOf(player, kind).items())
        if (quest["state"].toInt() == 1 || most-- <= 0)
            list.push(quest);
    // A new list replaces the old one, so a list fetched before this call is no longer the
    // player's.
    player.part("timedQuests").set(std::to_string(kind), list);
}

// A started quest is finished when its job is done, or when the job of its kind no longer counts
// for it. The second case is what endCountdowns leaves behind: the job is gone, the quest still
// has state 1.
bool isFinished(const Player& player, const Value& quest)
{
    if (quest["state"].toInt() != 1)
        return false;
    const Job job = jobOf(quest["type"].toInt());
    const bool counting = player.jobs.running(job) && player.jobs.subject(job)["id"].equals(quest["id"]);
    return !counting || player.jobs.done(job);
}

/// Alliance quests are for members, VIP quests for active VIPs. Until then their rewards can't be reached either.
bool isOpen(const Player& player, int kind)
{
    return kind == ForAlliance ? player.profile()["legion"].toFlag() : kind != ForVip || bonus::vipActive(player);
}

/// Rewards of a kind that wait.
std::ptrdiff_t finished(const Player& player, int kind)
{
    const auto& list = player.state.read()["timedQuests"][std::to_string(kind)].items();
    return isOpen(player, kind) ? std::ranges::count_if(list, [&player](const Value& quest) { return isFinished(player, quest); })
                                : 0;
}

/// As the client wants them, with the time that a running one has left.
Value records(Player& player, int kind)
{
    // The clone keeps remainTime out of the player's own list.
    Value list = listOf(player, kind).clone();
    // Seconds are rounded up, so that 1 ms left is sent as 1; a 0 is kept for finished quests.
    for (Value quest : list.items())
        if (quest["state"].toInt() == 1)
            quest.set("remainTime", isFinished(player, quest) ? 0 : (player.jobs.remaining(jobOf(kind)) + 999) / 1000);
    return list;
}

Value find(Player& player, int kind, const Value& id)
{
    for (const Value& quest : listOf(player, kind).items())
        if (quest["id"].equals(id))
            return quest;
    // The client may still show a quest that a later draw or a collect has taken away.
    throw Refusal{"changed_meanwhile"};
}

void requireOpen(const Player& player, int kind)
{
    require(isOpen(player, kind), kind == ForAlliance ? "not_in_alliance" : "vip_needed");
}

/// Those who don't wait need VIP for it.
void requireAtOnce(const Player& player, int kind)
{
    const char* privilege = kind == Daily ? "Autocomplete_daily" : "Autocomplete_alliance";
    require(kind != ForVip && bonus::vip(player, privilege) > 0, "vip_needed");
    requireOpen(player, kind);
}

} // namespace

void timedQuests::fill(Player& player, int kind)
{
    const std::string key = std::to_string(kind);
    Value offered = player.part("questsOffered"), list = listOf(player, kind);
    // Only the difference is drawn: after 5 offers, a count of 8 adds 3.
    const int before = offered[key].toInt(), now = offers::count(player, kind);
    for (int i = before; i < now; ++i)
        list.push(offers::draw(player, kind));
    // The number never falls between two draws. If VIP lapses and comes back, the same extra
    // offers are not handed out again.
    offered.set(key, std::max(before, now));
}

bool timedQuests::drawInTime(Player& player)
{
    const auto drawn = static_cast<std::int64_t>(player.state["questsDrawn"].toNumber());
    // The six hours run from the last actual draw, so a long absence brings one draw and not
    // several.
    if (player.state.has("questsDrawn") && now() - drawn < kRefresh)
        return false;
    for (const int kind : kKinds) {
        // The order matters: the old offers go and the number is forgotten before fill, which
        // would otherwise see everything as already offered and draw nothing.
        dropOffers(player, kind);
        player.part("questsOffered").remove(std::to_string(kind));
        fill(player, kind);
    }
    player.state.set("questsDrawn", now());
    return true;
}

void timedQuests::renew(Player& player, int kind)
{
    requireOpen(player, kind);
    // Neither questsDrawn nor questsOffered changes for these, so the next draw in time comes when
    // it would have come anyway.
    dropOffers(player, kind, offers::kOffered);
    for (int i = 0; i < offers::kOffered; ++i) // what VIP adds comes with the time alone
        listOf(player, kind).push(offers::draw(player, kind));
    fill(player, kind);
    report(player, kind);
}

void timedQuests::start(Player& player, int kind, const Value& id)
{
    Value quest = find(player, kind, id);
    // One countdown runs for each kind. All checks stand before the first change, so a refusal
    // leaves quest and job as they were.
    require(quest["state"].toInt() == 0 && player.jobs.remaining(jobOf(kind)) == 0, "queue_full");
    requireOpen(player, kind);
    quest.set("state", 1);
    player.jobs.start(jobOf(kind), Value::object({{"type", kind}, {"id", quest["id"]}}), quest["ntime"].toInt(), {});
    report(player, kind);
    player.jobs.report(jobOf(kind));
}

void timedQuests::endCountdowns(Player& player)
{
    for (const int kind : kKinds)
        if (player.jobs.done(jobOf(kind))) {
            // This frees the kind for another start; the quest stays in the list until it is
            // collected.
            player.jobs.end(jobOf(kind));
            report(player, kind);
        }
}

void timedQuests::collect(Player& player, int kind, const Value& id)
{
    const Value quest = find(player, kind, id);
    if (quest["state"].toInt() == 0) {
        // Without active VIP the client gets a message of its own here instead of a refusal.
        if (!bonus::vipActive(player))
            return player.send(Protocol::S_AUTO_QUEST_ERROR, Value::object({{"isActive", 0}}));
        requireAtOnce(player, kind);
    } else {
        require(isFinished(player, quest), "not_possible");
    }
    // A job that is done may belong to this quest or to another of the kind; the other still
    // counts as finished without it.
    if (player.jobs.done(jobOf(kind)))
        player.jobs.end(jobOf(kind));
    // The quest leaves the list before it is paid, so a repeated request no longer finds it.
    // `quest` still holds it for the payment.
    Value list = listOf(player, kind);
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i].is(quest)) {
            list.removeAt(i);
            break;
        }
    offers::pay(player, quest);
    report(player, kind);
}

int timedQuests::finished(const Player& player)
{
    std::ptrdiff_t sum = 0;
    // The qualified name is needed: a plain `finished` would find this function and not the helper
    // for one kind.
    for (const int kind : kKinds)
        sum += server::finished(player, kind);
    return static_cast<int>(sum);
}

Value timedQuests::overview(Player& player)
{
    Value finished = Value::object();
    for (const int kind : kKinds)
        finished.set(kFinishKeys[kind - 1], server::finished(player, kind) > 0);
    const auto drawn = static_cast<std::int64_t>(player.state["questsDrawn"].toNumber());
    // Rounded up to seconds and at least 1, even when the draw is overdue. Two hours after a draw
    // it says 14400.
    Value body = Value::object(
        {{"hasFinish", finished}, {"dailyQuestRemainTime", std::max<std::int64_t>(1, (drawn + kRefresh - now() + 999) / 1000)}});
    offers::addMarks(player, body);
    return body;
}

void timedQuests::report(Player& player, int kind)
{
    Value body = overview(player);
    body.set("type", kind);
    body.set("list", records(player, kind));
    player.send(Protocol::S_FINISH_QUEST, body);
}

} // namespace server
