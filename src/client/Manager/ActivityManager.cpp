/*
 * Keeps the running events the server lists, counts down their time and turns their reward texts
 * into values the screens can show. A new list replaces the old one, notes when it came and
 * attaches the manager to the time counter, whose ticks work out the time left from that moment.
 * Reward texts are kept as they came and are split only when asked for; rank rewards are then
 * stored by event id, while the points rewards are read anew on each call. The remaining methods
 * open the event screens.
 */
#include "client/Manager/ActivityManager.h"

#include <algorithm>

#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/core/TimeCounter.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {

class ActivityRankScreen;
class ActivityScreen;

namespace {

// From here on, a reward's type is an item. The two texts differ in it.
constexpr int kFirstItemForPoints = 99, kFirstItemForRanks = 10;

double now() { return static_cast<double>(Loop::get().now()); }

int intOf(const std::string& text) { return num::toInt(num::parse(text)); }

/// "type,num"; a third part may follow.
EventReward rewardOf(const std::vector<std::string>& parts, int firstItem)
{
    EventReward reward;
    const int type = intOf(parts[0]), amount = intOf(parts[1]);
    // Callers make sure there are two parts. "10,5" is five of item 10 among rank rewards, where
    // items begin at 10, but an amount of 5 of resource 10 among points rewards, where they begin
    // at 99.
    reward.isItem = type >= firstItem;
    if (reward.isItem) {
        reward.itemId = type;
        reward.num = amount;
    } else {
        reward.resType = type;
        reward.resNum = amount;
    }
    return reward;
}

RankReward rankRewardOf(const std::string& group)
{
    // "A/10,5;2,100" becomes a tier labelled A with five of item 10 and 100 of resource 2. Without
    // a slash the tier has no rewards, and a reward of fewer than two parts is left out.
    const auto halves = text::split(group, "/");
    RankReward tier{halves[0], {}};
    if (halves.size() > 1)
        for (const std::string& reward : text::split(halves[1], ";"))
            if (const auto parts = text::split(reward, ","); parts.size() >= 2)
                tier.rewards.push_back(rewardOf(parts, kFirstItemForRanks));
    return tier;
}

} // namespace

// Shapes past rankings for a grouped list, one group for each period. The rank isn't read from the
// entry but counted from its place, beginning at 1 again in every period, so the order of the
// input is what ranks. Periods with nobody in them get no group.
Value RankRow::groups(const Value& periods)
{
    Value groups = Value::list();
    for (const Value& period : periods.items()) {
        Value rows = Value::list();
        for (const Value& entry : period["rankList"].items())
            rows.push(Value::object({{"name", entry["name"]},
                                     {"cname", entry["cname"]},
                                     {"sTap", entry["sTap"]},
                                     {"rank", static_cast<int>(rows.size()) + 1}}));
        if (rows.size() > 0)
            groups.push(
                Value::object({{"header", period["stime"].toText() + "--" + period["etime"].toText()}, {"children", rows}}));
    }
    return groups;
}

void ActivityManager::initActivityData(const Value& list)
{
    // The times in the list count from its arrival, so this moment is what `updateTime` measures
    // against.
    startTime_ = now();
    activitys.clear();
    for (const Value& entry : list.items()) {
        const auto row = REvent::get(entry["id"].toInt());
        if (!row) // neither its kind nor its difficulty is known
            continue;
        const auto data = make<ActivityData>();
        data->id = entry["id"].toInt();
        data->type = row.type();
        data->difficult = row.difficult();
        data->etime = entry["eTime"].toNumber();
        // `etime` is in seconds and stays as it came; `remainTime` is in milliseconds and is
        // written again at each tick.
        data->remainTime = data->etime * 1000;
        data->aid = entry["aid"].toText();
        data->state = entry["state"].toInt();
        data->reward = entry["reward"].toText();
        data->leaderreward = entry["leaderreward"].toText();
        activitys.push_back(data);
    }
    // Attached again with every list, because `updateTime` detaches itself once nothing is left to
    // count.
    TimeCounter::getInstance().attach(this);
    _sceneManager.navManager->updateActiveScreen(screen<ActivityScreen>());
    dispatchWith(ACTIVITY_LIST_CHANGE);
}

void ActivityManager::updateTime()
{
    // Measured from the arrival and not taken off tick by tick, so late or missed ticks add no
    // error. An `etime` of 90 shows 60,000 ms after 30 seconds.
    const double passed = now() - startTime_;
    bool counts = false;
    // An event that has gone below zero is left at that value and no longer counted.
    for (const auto& activity : activitys)
        if (activity->remainTime >= 0) {
            activity->remainTime = activity->etime * 1000 - passed;
            counts = counts || activity->remainTime > 0;
        }
    // When nothing has time left, or the list is empty, the ticks stop. The update below still
    // goes out, so listeners see the final values.
    if (!counts)
        TimeCounter::getInstance().detach(this);
    dispatchWith(ACTIVITY_TIME_UPDATE);
}

Ref<ActivityData> ActivityManager::getActivityData(int id) const
{
    const auto found = std::find_if(activitys.begin(), activitys.end(), [id](const auto& data) { return data->id == id; });
    // Null also for an event the server listed but `initActivityData` skipped for want of a row.
    return found == activitys.end() ? nullptr : *found;
}

std::vector<PointsReward> ActivityManager::getPersonalRewardsById(int id) const
{
    std::vector<PointsReward> rewards;
    const auto activity = getActivityData(id);
    if (!activity)
        return rewards;
    // "100/5,20,1!300/120,1" gives two rewards: at 100 points 20 of resource 5, with the flag set
    // by the third part, and at 300 points one of item 120 without it. An entry lacking a slash or
    // an amount is dropped.
    for (const std::string& entry : text::split(activity->reward, "!")) {
        const auto halves = text::split(entry, "/");
        const auto parts = text::split(halves.size() > 1 ? halves[1] : "", ",");
        if (parts.size() >= 2)
            rewards.push_back(
                {num::parse(halves[0]), parts.size() > 2 && intOf(parts[2]) == 1, rewardOf(parts, kFirstItemForPoints)});
    }
    return rewards;
}

const std::vector<RankReward>& ActivityManager::gerRankRewardsById(int id)
{
    // Shared by all unknown ids, so that a reference can be returned. Nothing is stored for them,
    // and a later call looks again.
    static const std::vector<RankReward> none;
    if (const auto known = rankRewards_.find(id); known != rankRewards_.end())
        return known->second;
    const auto activity = getActivityData(id);
    if (!activity)
        return none;
    // Creates the entry even if the text is empty, so an event without rank rewards isn't looked
    // up twice.
    std::vector<RankReward>& rewards = rankRewards_[id];
    if (!activity->leaderreward.empty())
        for (const std::string& group : text::split(activity->leaderreward, "!"))
            rewards.push_back(rankRewardOf(group));
    return rewards;
}

const RankReward* ActivityManager::getObjByRank(int id, int rank)
{
    const auto& rewards = gerRankRewardsById(id);
    // `rank` counts the tiers from 1: with three tiers, 1 is the first, and 0 or 4 gives null.
    return rank >= 1 && rank <= static_cast<int>(rewards.size()) ? &rewards[static_cast<std::size_t>(rank) - 1] : nullptr;
}

std::vector<BarSegment> ActivityManager::getBarData(int id) const
{
    std::vector<BarSegment> segments;
    // Rewards at the same number of points share one segment, and each segment starts where the
    // last one ended. Points 100, 100 and 300 give 0 to 100 and 100 to 300.
    for (const PointsReward& reward : getPersonalRewardsById(id))
        if (std::none_of(segments.begin(), segments.end(), [&](const auto& known) { return known.max == reward.needPoint; }))
            segments.push_back({segments.empty() ? 0 : segments.back().max, reward.needPoint, 0});
    // All segments are equally wide whatever points they span, two of them 0.5 each. That needs
    // the final count, hence a second pass.
    for (BarSegment& segment : segments)
        segment.percent = 1.0 / static_cast<double>(segments.size());
    return segments;
}

std::string ActivityManager::getStrByDiffcult(int diff)
{
    switch (diff) {
    case GloablActivity::EASY_DIFFICULT: return $("简单");
    case GloablActivity::NORMAL_DIFFICULT: return $("中等");
    case GloablActivity::HARD_DIFFICULT: return $("困难");
    case GloablActivity::HELL_DIFFICULT: return $("地狱");
    // An unknown difficulty shows as an empty text.
    default: return {};
    }
}

std::string ActivityManager::getRankIconPath(int rank) { return "assets/images/activityIcon/" + Utils::addZero(rank) + ".png"; }

void ActivityManager::openActivityWindow() { openScreen(screen<ActivityScreen>(), {{"complete", NavManager::closeNav}}); }

// Unlike the event window, which closes the navigation when complete, this one leads back to the
// screen its caller names.
void ActivityManager::openRankScreen(const Value& detail, const std::string& returnScreenId)
{
    openScreen(screen<ActivityRankScreen>(), {{"complete", returnScreenId}}, Value::object({{"data", detail}}));
}

void ActivityManager::openScreen(const ScreenClass& className, ScreenEvents events, Value properties)
{
    _sceneManager.navManager->showScreen(className, std::move(events), std::move(properties));
}

} // namespace game
