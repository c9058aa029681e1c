#pragma once

#include <optional>
#include <string_view>

#include "localserver/Using.h"
#include "localserver/rules/Cost.h"

namespace server {

class Player;

/// Kinds of timed jobs. A base runs one of each.
enum class Job { Build, Research, Troops, Traps, Scout, Heal, Craft, Rubble, DailyQuest, AllianceQuest, VipQuest };

/// The timed jobs of a player.
class Jobs {
public:
    explicit Jobs(Player& player) : player_(player) {}

    bool running(Job job) const; ///< also one whose time is over but that the client has not reported
    /// What the job works on, with the keys of its message record.
    Value subject(Job job) const;
    /// What it cost, for a refund.
    Cost paid(Job job) const;

    /// Whether it runs and a request names it.
    bool isNamedBy(Job job, const Value& request) const;
    void start(Job job, Value subject, std::int64_t seconds, const Cost& paid);
    void end(Job job);

    /// Exact milliseconds; 0 when it is over or there is none.
    std::int64_t remaining(Job job) const;
    /// Runs and can be closed by the client's report.
    bool done(Job job) const { return running(job) && remaining(job) == 0; }
    void shorten(Job job, std::int64_t seconds);
    void finishNow(Job job);
    void askedForHelp(Job job);
    bool hasAskedForHelp(Job job) const;
    /// Seconds that it takes without any help.
    std::int64_t total(Job job) const;

    /// The message list of a kind: one record or none.
    Value list(Job job) const;
    /// Tells the client how the job stands.
    void report(Job job) const;
    /// The same without the notice that an empty list would show.
    void reportCancelled(Job job) const;

    /// The job that a speed-up item's parameter names, such as "build_5".
    std::optional<Job> find(std::string_view parameter) const;

private:
    Value entry(Job job) const; ///< may be changed in this step
    const Value& read(Job job) const;

    Player& player_;
};

} // namespace server
