/*
 * Counts points for deeds and makes rankings from them. Deeds come in through `count`, grown power
 * through `countPower`, and `add` writes the points into the player's entry for the open period,
 * together with his alliance. Residents have no entries: `ofResident` reckons their points anew
 * whenever they are asked for. `all` brings both kinds together, and `ranking` and `members` build
 * on it, the former with sums by alliance where the event is for alliances.
 */
#include "localserver/events/Scores.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Power.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Land.h"
#include "localserver/world/Resident.h"

namespace server::scores {

namespace {

constexpr int kAllianceEvent = 2;
constexpr unsigned kTakesPart = 3;     // one of so many residents, others in each period
constexpr double kBest = 2.5;          // times the last threshold that the strongest reach
constexpr double kAlliancePart = 0.18; // what they add to their alliance
constexpr double kStrongest = 600'000;
constexpr std::int64_t kFounding = 3'600'000; // milliseconds

double lastThreshold(const Value& event)
{
    const auto thresholds = numbers(event["rewardpoint"]);
    return thresholds.empty() ? 0 : thresholds.back();
}

double ofResident(const Resident& resident, const Value& event, const Period& period)
{
    // The remainder stays below 1000, so salts of different events don't meet: event 2 in period
    // 1000 gives 100 + 2000 + 3 = 2103.
    const auto salt = static_cast<unsigned>(100 + event["id"].toInt() * 1000 + period.number % 997);
    const unsigned chance = land::chance(resident.base, salt);
    if (chance % kTakesPart != 0)
        return 0;
    const double strength = std::sqrt(std::min(1.0, resident.power / kStrongest));
    // Between 0.5 and 0.99. With a chance of 90 it is 0.5 + 30 / 100 = 0.8; a power of 150,000
    // gives a strength of 0.5. If the last threshold of a players' event is 1000, he ends at 2500
    // * 0.5 * 0.8 = 1000 points and has 500 halfway through. After the end `passed` stays at 1.
    const double zeal = 0.5 + chance / kTakesPart % 50 / 100.0;
    const double most = lastThreshold(event) * (isForAlliances(event) ? kAlliancePart : kBest);
    return std::floor(most * strength * zeal * period.passed(now()));
}

void add(Player& player, const Value& event, double points)
{
    const Period period = Period::at(event, now());
    if (!period.isOpen(now()))
        return;
    const Alliance* alliance = std::as_const(player.server.alliances()).of(player.uid);
    if (isForAlliances(event) && (!alliance || !takesPart(*alliance, player.uid, period)))
        return;
    Value all = entries(player, event);
    const std::string key = std::to_string(period.number);
    // The alliance is noted with the first points and stays as it is for this entry.
    // `leaveAlliance` removes the entry of a running alliance event, so points for another
    // alliance begin a new one.
    if (!all[key].isObject())
        all.set(key, Value::object({{"points", 0}, {"alliance", alliance ? alliance->id : ""}}));
    Value entry = all[key];
    entry.set("points", entry["points"].toNumber() + points);
}

/// A resident's points are reckoned from the beginning of the period, so he brings none along.
bool hasMoved(const LocalServer& server, const Resident& resident, const Period& period)
{
    const Alliance* alliance = std::as_const(server.alliances()).of(resident.username);
    return alliance && alliance->members.at(resident.username).joined > period.start;
}

/// Everybody's points, each marked with his alliance.
std::vector<std::pair<Resident, double>> all(LocalServer& server, const Value& event, const Period& period)
{
    std::vector<std::pair<Resident, double>> found;
    // Each resident is a copy, so marking him changes only what goes into the list.
    for (Resident resident : locals::all())
        if (const double points = ofResident(resident, event, period);
            points > 0 && !(isForAlliances(event) && hasMoved(server, resident, period))) {
            server.alliances().mark(resident);
            found.emplace_back(std::move(resident), points);
        }
    for (const Ref<Player>& player : server.accounts())
        if (const double points = of(*player, event, period); points > 0) {
            Resident self = Resident::of(*player);
            if (isForAlliances(event)) // it has them, whoever left it after the end
                self.legion = entry(*player, event, period.number)["alliance"].toText();
            found.emplace_back(std::move(self), points);
        }
    return found;
}

std::vector<Scorer> alliances(LocalServer& server, const Value& event, const Period& period)
{
    std::map<std::string, double> sums;
    for (const auto& [who, points] : all(server, event, period))
        sums[who.legion] += points;
    std::vector<Scorer> found;
    // A sum whose id `find` doesn't know drops out, such as that of an alliance that is gone.
    for (const auto& [id, points] : sums)
        if (const Alliance* alliance = server.alliances().find(id))
            found.push_back({id, alliance->name, alliance->tag, points});
    return found;
}

std::vector<Scorer> players(LocalServer& server, const Value& event, const Period& period)
{
    std::vector<Scorer> found;
    for (const auto& [who, points] : all(server, event, period))
        found.push_back({who.username, who.role, who.tag, points});
    return found;
}

} // namespace

bool isForAlliances(const Value& event) { return event["type"].toInt() == kAllianceEvent; }

bool takesPart(const Alliance& alliance, const std::string& username, const Period& period)
{
    // The earliest joining among the present members counts as the founding; `now()` is only where
    // the search starts. If a period began at 10:00 and the first member joined at 12:00, those
    // who joined by 13:00 take part. In an older alliance the start of the period decides. The
    // username must be that of a member, or `at` throws.
    std::int64_t founded = now();
    for (const auto& [name, member] : alliance.members)
        founded = std::min(founded, member.joined);
    return alliance.members.at(username).joined <= std::max(period.start, founded + kFounding);
}

bool isNewcomer(const Player& player)
{
    const Alliance* alliance = std::as_const(player.server.alliances()).of(player.uid);
    // Without an alliance the answer is false, though the player can't earn points in an alliance
    // event then either.
    return alliance && std::ranges::any_of(player.tables.rows("event"), [&](const Value& event) {
               const Period period = Period::at(event, now());
               return isForAlliances(event) && period.isOpen(now()) && !takesPart(*alliance, player.uid, period);
           });
}

void count(Player& player, Deed deed, double amount)
{
    const int id = static_cast<int>(deed);
    const double points = amount * player.tables.row("eventaction", id)["point"].toNumber();
    if (points <= 0)
        return;
    // An event lists the ids of its deeds in `actionid`, and one deed may count in several events.
    // An amount of 3 at 20 points each enters 60 in every one that lists it and is open.
    for (const Value& event : player.tables.rows("event"))
        if (const auto deeds = numbers(event["actionid"]); std::find(deeds.begin(), deeds.end(), id) != deeds.end())
            add(player, event, points);
}

void countPower(Player& player, bool atLogin)
{
    const Power power = Power::of(player);
    for (const auto& [deed, reached] : {std::pair(Deed::BuildingPower, power.build), {Deed::ResearchPower, power.tech}}) {
        const std::string key = std::to_string(static_cast<int>(deed));
        const double gain = reached - player.state.read()["highestPower"][key].toNumber();
        if (gain <= 0)
            continue;
        // The record is raised even at a login or when no event is open, so that gain can't be
        // counted later. With a record of 500, falling to 300 and building up to 520 earns 20, not
        // 220.
        player.part("highestPower").set(key, reached);
        if (!atLogin)
            count(player, deed, gain);
    }
}

void leaveAlliance(Player& player)
{
    // Only the running period is removed. Entries of periods that are over stay, so prizes for
    // them can still be paid, and points in events for single players aren't touched.
    for (const Value& event : player.tables.rows("event"))
        if (const Period period = Period::at(event, now()); isForAlliances(event) && period.isOpen(now()))
            entries(player, event).remove(std::to_string(period.number));
}

Value entries(Player& player, const Value& event)
{
    Value all = player.part("events");
    const std::string id = event["id"].toText();
    // Makes the object for the event on first use, so callers can set and remove periods in it at
    // once.
    if (!all[id].isObject())
        all.set(id, Value::object());
    return all[id];
}

Value entry(const Player& player, const Value& event, std::int64_t period)
{
    return player.state.read()["events"][event["id"].toText()][std::to_string(period)];
}

double of(const Player& player, const Value& event, const Period& period)
{
    // Entries keep fractions and only the sum is rounded: after two deeds of 0.4 points this is
    // still 0, after a third it is 1.
    return std::floor(entry(player, event, period.number)["points"].toNumber());
}

std::vector<Scorer> ranking(LocalServer& server, const Value& event, const Period& period)
{
    auto found = isForAlliances(event) ? alliances(server, event, period) : players(server, event, period);
    // Equal points keep the order in which they were found: residents come before players, and
    // alliances go by id.
    std::stable_sort(found.begin(), found.end(), [](const Scorer& a, const Scorer& b) { return a.points > b.points; });
    return found;
}

std::vector<Scorer> members(LocalServer& server, const Value& event, const Period& period, const std::string& alliance)
{
    std::vector<Scorer> found;
    // Comes in the order of `all`, not sorted by points. In an alliance event a player is found
    // under the alliance in his entry, even if he has left it since the period ended.
    for (const auto& [who, points] : all(server, event, period))
        if (who.legion == alliance)
            found.push_back({who.username, who.role, who.tag, points});
    return found;
}

int place(const std::vector<Scorer>& ranking, const std::string& id)
{
    const auto found = std::find_if(ranking.begin(), ranking.end(), [&id](const Scorer& one) { return one.id == id; });
    return found == ranking.end() ? 0 : static_cast<int>(found - ranking.begin()) + 1;
}

} // namespace server::scores
