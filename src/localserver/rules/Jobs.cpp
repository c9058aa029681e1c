/*
 * Keeps one record per kind of timed job in the player's saved state and turns it into the
 * countdown lists that the client shows. A record holds the moment of its end, so the time left is
 * worked out at each look and nothing ticks here. Reaching that moment doesn't remove it: a job
 * counts as running until end() is called, and done() tells when its time is over. Starting,
 * shortening or ending changes the record only; the client learns of it through report() or
 * reportCancelled().
 */
#include "localserver/rules/Jobs.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"

namespace server {

namespace {

struct Kind {
    const char* name; ///< in the saved state and in a speed-up item's parameter
    const char* list; ///< key of the message list
    int head;         ///< message that carries the list
    const char* id;   ///< key of the subject that the parameter names
};

const Kind& kindOf(Job job)
{
    // Indexed by the number of the Job, so the rows must keep the order of the enum: Job::Heal is
    // 5 and finds "cure".
    static const Kind kinds[] = {
        {"build", "buildscd", Protocol::S_BUILD_DATA, "pos"},
        {"tech", "techscd", Protocol::S_BUILD_UPDATE, "id"},
        {"bullet", "bulletcd", Protocol::S_UPDATE_BULLET_CD, "id"},
        {"trap", "trapcd", Protocol::S_UPDATE_TRAP_CD, "id"},
        {"scout", "scoutcd", Protocol::S_MAP_SCOUT_UPDATE, "id"},
        {"cure", "curecd", Protocol::S_CLINIC_CD_DATA, "id"},
        {"stuff", "stuffcd", Protocol::S_DECOMPOSE_CD, "id"},
        {"garbage", "garbagecd", Protocol::S_DISMANTLE_GARBAGE, "pos"},
        {"daily", "dailyDuestCD", Protocol::S_FINISH_QUEST, "id"},
        {"alliance", "dailyDuestCD", Protocol::S_FINISH_QUEST, "id"},
        {"vip", "dailyDuestCD", Protocol::S_FINISH_QUEST, "id"},
    };
    return kinds[static_cast<int>(job)];
}

// Relies on the three quest kinds standing last in the enum; a kind added behind them would count
// as a quest.
bool isQuest(Job job) { return job >= Job::DailyQuest; }

/// Whole seconds left, rounded up: a job told to have 0 seconds left would be reported back at once.
std::int64_t secondsLeft(std::int64_t milliseconds) { return (milliseconds + 999) / 1000; }

} // namespace

Value Jobs::entry(Job job) const { return player_.part("jobs")[kindOf(job).name]; }

const Value& Jobs::read(Job job) const { return player_.state.read()["jobs"][kindOf(job).name]; }

bool Jobs::running(Job job) const { return read(job).isObject(); }

Value Jobs::subject(Job job) const { return entry(job)["subject"]; }

Cost Jobs::paid(Job job) const
{
    Cost cost;
    for (std::size_t i = 0; i < cost.amounts.size(); ++i)
        cost.amounts[i] = static_cast<std::int64_t>(read(job)["paid"][i].toNumber());
    return cost;
}

bool Jobs::isNamedBy(Job job, const Value& request) const
{
    const char* key = kindOf(job).id;
    return running(job) && subject(job)[key].equals(request[key].toInt());
}

void Jobs::start(Job job, Value subject, std::int64_t seconds, const Cost& paid)
{
    Value amounts = Value::list();
    for (const std::int64_t amount : paid.amounts)
        amounts.push(amount);
    // Replaces whatever record the kind had. `end` is a moment in milliseconds, `total` a length
    // in seconds.
    player_.part("jobs").set(
        kindOf(job).name,
        Value::object(
            {{"subject", subject}, {"end", now() + seconds * 1000}, {"total", seconds}, {"isHelp", 0}, {"paid", amounts}}));
}

void Jobs::end(Job job) { player_.part("jobs").remove(kindOf(job).name); }

std::int64_t Jobs::remaining(Job job) const
{
    return running(job) ? std::max<std::int64_t>(0, static_cast<std::int64_t>(read(job)["end"].toNumber()) - now()) : 0;
}

void Jobs::shorten(Job job, std::int64_t seconds)
{
    // A Value shares its contents with its copies, so a change to this one reaches the saved
    // state. The end may land in the past; remaining() then gives 0.
    Value running = entry(job);
    running.set("end", running["end"].toNumber() - static_cast<double>(seconds) * 1000);
}

// The record stays, so the job still counts as running while done() becomes true.
void Jobs::finishNow(Job job) { entry(job).set("end", now()); }

void Jobs::askedForHelp(Job job) { entry(job).set("isHelp", 1); }

bool Jobs::hasAskedForHelp(Job job) const { return read(job)["isHelp"].toFlag(); }

std::int64_t Jobs::total(Job job) const { return static_cast<std::int64_t>(read(job)["total"].toNumber()); }

Value Jobs::list(Job job) const
{
    Value list = Value::list();
    const Value running = read(job);
    if (!running.isObject())
        return list;
    // Cloned because the keys added below belong to the message only and must not get into the
    // saved subject.
    Value record = running["subject"].clone();
    // 1001 ms are told as 2 s, and 0 is told only when nothing is left.
    const std::int64_t left = secondsLeft(remaining(job));
    if (isQuest(job)) {
        record.set("remainTime", left);
        record.set("ntime", running["total"]);
    } else {
        record.set("eTime", left);
        record.set("totalTime", running["total"]);
        record.set("isHelp", running["isHelp"]);
        record.set("freeTime", bonus::freeSeconds(player_));
    }
    list.push(record);
    return list;
}

void Jobs::report(Job job) const
{
    Value records = list(job);
    // The three kinds of quests share one list, and a kind that is missing from it loses its countdown.
    if (isQuest(job)) {
        records.clear();
        for (const Job quest : {Job::DailyQuest, Job::AllianceQuest, Job::VipQuest})
            if (running(quest))
                records.push(list(quest)[0]);
    }
    Value body = Value::object({{kindOf(job).list, records}});
    if (isQuest(job)) // the client takes a missing mark for a refusal
        offers::addMarks(player_, body);
    player_.send(kindOf(job).head, body);
}

void Jobs::reportCancelled(Job job) const
{
    // The head is S_BUILD_DATA for every kind, while the key of the list stays that of the kind.
    player_.send(Protocol::S_BUILD_DATA, Value::object({{kindOf(job).list, list(job)}}));
}

std::optional<Job> Jobs::find(std::string_view parameter) const
{
    const std::size_t line = parameter.find('_');
    if (line == parameter.npos)
        return std::nullopt;
    // The loop ends at VipQuest, the last Job. For "build_5" the name is "build" and the rest "5",
    // which has to be the `pos` of the running job's subject; a build job at another place is no
    // match.
    for (int i = 0; i <= static_cast<int>(Job::VipQuest); ++i) {
        const Job job = static_cast<Job>(i);
        if (kindOf(job).name == parameter.substr(0, line) && running(job) &&
            subject(job)[kindOf(job).id].toText() == parameter.substr(line + 1))
            return job;
    }
    return std::nullopt;
}

} // namespace server
