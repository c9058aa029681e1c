/*
 * Connects quest requests with the rules for main quests and timed quests. Both sets are prepared
 * for a player, and a check registered to run after requests reports what has been completed
 * meanwhile. Main quest changes travel in the same message as the overview of timed quests, so
 * each such message carries both. The rules keep the state; the functions here choose what to call
 * and what to send.
 */
#include <string>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/MainQuests.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/TimedQuests.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Quests.h"

namespace server {

namespace {

void prepare(Player& player)
{
    mainQuests::begin(player);
    timedQuests::drawInTime(player);
}

// Sends the overview, then reports at most one quest job: the first that runs in the order daily,
// alliance, VIP.
void login(Player& player)
{
    player.send(Protocol::S_FINISH_QUEST, timedQuests::overview(player));
    for (const Job job : {Job::DailyQuest, Job::AllianceQuest, Job::VipQuest})
        if (player.jobs.running(job))
            return player.jobs.report(job);
}

/// Rewards that wait.
void countRewards(Player& player, Value& badges)
{
    const Value& states = mainQuests::states(player);
    int waiting = timedQuests::finished(player);
    // Each comparison adds 1 or 0 to the finished timed quests: 2 finished ones and 3 main quests
    // in the Waiting state make a badge of 5.
    for (std::size_t i = 0; i < states.size(); ++i)
        waiting += states.valueAt(i).toInt() == mainQuests::Waiting;
    badges.set("quest", waiting);
}

// The changed main quests are an object from quest id to state, laid over a fresh overview.
void reportMain(Player& player, const Value& changed)
{
    Value body = timedQuests::overview(player);
    body.set("quest", changed);
    player.send(Protocol::S_FINISH_QUEST, body);
}

/// Reports main quests that the last request has completed, and timed ones whose time is up: a client that
/// hasn't opened their list yet doesn't say so.
void check(Player& player)
{
    // Comes first, so that an overview sent by reportMain below is built after the countdowns were
    // dealt with.
    timedQuests::endCountdowns(player);
    if (const Value completed = mainQuests::complete(player); !completed.empty())
        reportMain(player, completed);
}

// Collects before reporting, so a refusal leaves no message behind that claims success. For id 12
// the report holds the single entry "12" with the Collected state.
void collect(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    mainQuests::collect(player, id);
    reportMain(player, Value::object({{std::to_string(id), static_cast<int>(mainQuests::Collected)}}));
}

// Only kinds 1 to 3 pass; the value goes on to the timed quest rules as a plain number.
int kindOf(const Value& request)
{
    const int kind = request["type"].toInt();
    require(kind >= 1 && kind <= 3, "not_possible");
    return kind;
}

void get(Player& player, const Value&)
{
    // If nothing was drawn the overview is enough; after a draw each kind is reported in full.
    if (!timedQuests::drawInTime(player))
        return player.send(Protocol::S_FINISH_QUEST, timedQuests::overview(player));
    for (int kind = 1; kind <= 3; ++kind)
        timedQuests::report(player, kind);
}

void getList(Player& player, const Value& request)
{
    const int kind = kindOf(request);
    // Fills before reporting, so the report covers what was added.
    timedQuests::fill(player, kind);
    timedQuests::report(player, kind);
}

// kindOf runs while the arguments are prepared, so a wrong type is refused before the quest rules
// are entered.
void start(Player& player, const Value& request) { timedQuests::start(player, kindOf(request), request["id"]); }
void timeUp(Player& player, const Value&) { timedQuests::endCountdowns(player); }
void collectTimed(Player& player, const Value& request) { timedQuests::collect(player, kindOf(request), request["id"]); }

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
