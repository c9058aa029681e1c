#include "localserver/handlers/Quests.h"

#include <algorithm>
#include <string>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"

namespace server {

namespace {

/// A main quest's state as the client numbers it; one that is missing is not completed.
enum MainState { Waiting, Collected };
constexpr const char* kMain = "mainQuests";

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
    const int what = quest["tar_param1"].toInt();
    // The goal stands in its own column, or only in the quest's text.
    const int goal = std::max({1, quest["tar_param2"].toInt(), quest["param_C"].toInt()});
    const auto done = [&player, what](const char* part) { return player.part(part)[std::to_string(what)].toInt(); };
    switch (quest["tar_type"].toInt()) {
    case Membership: return player.profile()["legion"].toFlag();
    case BuildingLevel: return player.city.highestLevel(what) >= goal;
    case NewBuilding: return done("built") >= goal; // what stood there at the start doesn't count
    case Craft: return done("crafted") >= goal;
    case Income: return what >= 1 && what <= 5 && player.stock.production(static_cast<Resource>(what - 1)) >= goal;
    case HeroLevel: return heroes::find(player)["lv"].toInt() >= goal;
    case TroopCount: return Counts(player, Counts::Troops).of(what) >= goal;
    case TrapCount: return Counts(player, Counts::Traps).of(what) >= goal;
    case OnMap: return battleCounts::of(player, what == BeatHorde ? "monsters" : "gathered") >= goal;
    case ResearchLevel: return player.research.of(what) >= goal;
    default: return false;
    }
}

constexpr std::int64_t kRefresh = 6 * 3'600'000;
constexpr const char* kFinishKeys[] = {"daily", "legion", "vip"};

Job jobOf(int type) { return static_cast<Job>(static_cast<int>(Job::DailyQuest) + type - 1); }

/// The quests of one timed kind (1 daily, 2 alliance, 3 VIP).
Value listOf(Player& player, int type) { return player.part("timedQuests")[std::to_string(type)]; }

/// Offers as many as there may be since the last draw: a player may have got VIP meanwhile.
void fill(Player& player, int type)
{
    const std::string key = std::to_string(type);
    Value offered = player.part("questsOffered"), list = listOf(player, type);
    const int before = offered[key].toInt(), now = offers::count(player, type);
    for (int i = before; i < now; ++i)
        list.push(offers::draw(player, type));
    offered.set(key, std::max(before, now));
}

/// New offers in place of the old ones. What was started stays, with its reward.
void draw(Player& player, int type)
{
    Value list = Value::list();
    for (const Value& quest : listOf(player, type).items())
        if (quest["state"].toInt() == 1)
            list.push(quest);
    player.part("timedQuests").set(std::to_string(type), list);
    player.part("questsOffered").set(std::to_string(type), 0);
    fill(player, type);
}

/// True when the time had come for new quests.
bool drawInTime(Player& player)
{
    const auto drawn = static_cast<std::int64_t>(player.state["questsDrawn"].toNumber());
    if (player.state.has("questsDrawn") && now() - drawn < kRefresh)
        return false;
    for (int type = 1; type <= 3; ++type)
        draw(player, type);
    player.state.set("questsDrawn", now());
    return true;
}

void prepare(Player& player)
{
    player.part(kMain);
    drawInTime(player);
}

bool isFinished(Player& player, const Value& quest)
{
    const Job job = jobOf(quest["type"].toInt());
    const bool counting = player.jobs.running(job) && player.jobs.subject(job)["id"].equals(quest["id"]);
    return quest["state"].toInt() == 1 && (!counting || player.jobs.done(job));
}

/// Alliance quests are for members, VIP quests for active VIPs. Until then their rewards can't be reached either.
bool isOpen(const Player& player, int type)
{
    return type == 2 ? player.profile()["legion"].toFlag() : type != 3 || bonus::vipActive(player);
}

/// As the client wants them, with the time that a running one has left.
Value records(Player& player, int type)
{
    Value list = listOf(player, type).clone();
    for (Value quest : list.items())
        if (quest["state"].toInt() == 1)
            quest.set("remainTime", isFinished(player, quest) ? 0 : (player.jobs.remaining(jobOf(type)) + 999) / 1000);
    return list;
}

Value overview(Player& player)
{
    Value finished = Value::object();
    for (int type = 1; type <= 3; ++type) {
        const Value list = listOf(player, type);
        const bool waits = std::any_of(list.items().begin(), list.items().end(),
                                       [&player](const Value& quest) { return isFinished(player, quest); });
        finished.set(kFinishKeys[type - 1], waits && isOpen(player, type));
    }
    const auto drawn = static_cast<std::int64_t>(player.state["questsDrawn"].toNumber());
    Value body = Value::object(
        {{"hasFinish", finished}, {"dailyQuestRemainTime", std::max<std::int64_t>(1, (drawn + kRefresh - now() + 999) / 1000)}});
    offers::addMarks(player, body);
    return body;
}

void login(Player& player)
{
    player.send(Protocol::S_FINISH_QUEST, overview(player));
    for (const Job job : {Job::DailyQuest, Job::AllianceQuest, Job::VipQuest})
        if (player.jobs.running(job))
            return player.jobs.report(job);
}

/// Rewards that wait.
void countRewards(Player& player, Value& badges)
{
    const Value& states = quests::mainStates(player);
    int waiting = 0;
    for (std::size_t i = 0; i < states.size(); ++i)
        waiting += states.valueAt(i).toInt() == Waiting;
    for (int type = 1; type <= 3; ++type)
        for (const Value& quest : player.state.read()["timedQuests"][std::to_string(type)].items())
            waiting += quest["state"].toInt() == 1 && isOpen(player, type) && isFinished(player, quest);
    badges.set("quest", waiting);
}

/// Reports main quests that the last request has completed.
void check(Player& player)
{
    Value states = player.part(kMain);
    Value completed = Value::object();
    for (const Value& quest : player.tables.rows("quest")) {
        const std::string id = quest["id"].toText();
        if (states.has(id) || !isReached(player, quest))
            continue;
        states.set(id, static_cast<int>(Waiting));
        completed.set(id, static_cast<int>(Waiting));
    }
    if (completed.empty())
        return;
    Value body = overview(player);
    body.set("quest", completed);
    player.send(Protocol::S_FINISH_QUEST, body);
}

void collect(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    const Value& quest = player.tables.row("quest", id);
    Value states = player.part(kMain);
    const Value state = states[std::to_string(id)];
    require(!quest.isNull() && !state.isNull() && state.toInt() == Waiting, "not_possible");
    states.set(std::to_string(id), static_cast<int>(Collected));
    reward::resources(player, Value::list({1, quest["reward_food"], 2, quest["reward_water"], 3, quest["reward_wood"], 4,
                                           quest["reward_iron"], 5, quest["reward_glod"]}));
    reward::items(player, quest["reward_item1"]);
    reward::items(player, quest["reward_item2"]);
    heroes::addExperience(player, quest["reward_XP"].toInt());
    Value body = overview(player);
    body.set("quest", Value::object({{std::to_string(id), static_cast<int>(Collected)}}));
    player.send(Protocol::S_FINISH_QUEST, body);
}

int typeOf(const Value& request)
{
    const int type = request["type"].toInt();
    require(type >= 1 && type <= 3, "not_possible");
    return type;
}

void sendList(Player& player, int type)
{
    Value body = overview(player);
    body.set("type", type);
    body.set("list", records(player, type));
    player.send(Protocol::S_FINISH_QUEST, body);
}

} // namespace

const Value& quests::mainStates(const Player& player) { return player.state.read()[kMain]; }

void quests::renew(Player& player, int type)
{
    draw(player, type);
    sendList(player, type);
}

namespace {

void get(Player& player, const Value&)
{
    if (!drawInTime(player))
        return player.send(Protocol::S_FINISH_QUEST, overview(player));
    for (int type = 1; type <= 3; ++type)
        sendList(player, type);
}

void getList(Player& player, const Value& request)
{
    const int type = typeOf(request);
    fill(player, type);
    sendList(player, type);
}

Value find(Player& player, int type, const Value& id)
{
    for (const Value& quest : listOf(player, type).items())
        if (quest["id"].equals(id))
            return quest;
    throw Refusal{"not_possible"};
}

void start(Player& player, const Value& request)
{
    const int type = typeOf(request);
    Value quest = find(player, type, request["id"]);
    require(quest["state"].toInt() == 0 && player.jobs.remaining(jobOf(type)) == 0, "queue_full");
    require(isOpen(player, type), "condition_not_met");
    quest.set("state", 1);
    player.jobs.start(jobOf(type), Value::object({{"type", type}, {"id", quest["id"]}}), quest["ntime"].toInt(), {});
    sendList(player, type);
    player.jobs.report(jobOf(type));
}

/// A countdown is over: whatever is done leaves its job.
void timeUp(Player& player, const Value&)
{
    for (int type = 1; type <= 3; ++type)
        if (player.jobs.done(jobOf(type))) {
            player.jobs.end(jobOf(type));
            sendList(player, type);
        }
}

/// Those who don't wait need VIP for it.
void completeAtOnce(Player& player, int type)
{
    const char* privilege = type == 1 ? "Autocomplete_daily" : "Autocomplete_alliance";
    require(type != 3 && bonus::vip(player, privilege) > 0, "not_possible");
    require(isOpen(player, type), "condition_not_met");
}

void collectTimed(Player& player, const Value& request)
{
    const int type = typeOf(request);
    const Value quest = find(player, type, request["id"]);
    if (quest["state"].toInt() == 0) {
        if (!bonus::vipActive(player))
            return player.send(Protocol::S_AUTO_QUEST_ERROR, Value::object({{"isActive", 0}}));
        completeAtOnce(player, type);
    } else {
        require(isFinished(player, quest), "not_possible");
    }
    if (player.jobs.done(jobOf(type)))
        player.jobs.end(jobOf(type));
    Value list = listOf(player, type);
    for (std::size_t i = 0; i < list.size(); ++i)
        if (list[i].is(quest)) {
            list.removeAt(i);
            break;
        }
    offers::pay(player, quest);
    sendList(player, type);
}

} // namespace

void questHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.inBadges(&countRewards);
    table.afterRequest(&check);
    table.on(Protocol::C_GET_QUEST, &get);
    table.on(Protocol::C_GET_QUEST_REWARD, &collect);
    table.on(Protocol::C_GET_QUEST_TYPE, &getList);
    table.on(Protocol::C_QUEST_START, &start);
    table.on(Protocol::C_TIMEQUEST_COMPLETE, &timeUp);
    table.on(Protocol::C_QUEST_GET_REWARD, &collectTimed);
}

} // namespace server
