/*
 * Keeps the list of help requests in an alliance and shortens the jobs behind them. A request
 * enters through ask, replaces an older one of the same person and type, and is told to the
 * members as an addition. Giving help first prunes what is over, then records the helper, tells
 * the change, shortens the job and pays the helper in merits. A request leaves the list when it
 * has all its helpers, when its job is over or when its owner is forgotten. The list lives in the
 * alliance, so functions here that walk it while helping work on copies.
 */
#include "localserver/alliances/Helps.h"

#include <algorithm>
#include <optional>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Merits.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"

namespace server::helps {

namespace {

constexpr int kFirstHelps = 5;                   // and one for each level of the meeting hall
constexpr std::int64_t kLeast = 60, kPart = 100; // a help saves a minute or a hundredth of the whole time

struct Kind {
    int type; ///< as messages number it
    Job job;
    const char* id; ///< key of the job's subject
};

// An unknown type gives nothing, and the player's ask refuses it. Other callers dereference the
// result unchecked, so a player's request in the list must have one of these three types.
std::optional<Kind> kindOf(int type)
{
    switch (type) {
    case 1: return Kind{1, Job::Build, "pos"};
    case 2: return Kind{2, Job::Research, "id"};
    case 9: return Kind{9, Job::Heal, "id"};
    default: return std::nullopt;
    }
}

// A player's request is judged by his jobs: it is over when no time remains, or when the job now
// running has another subject than the one asked for. Somebody who is no player here has no jobs
// to look at, so the end time in the request decides.
bool isOver(LocalServer& server, const HelpRequest& request)
{
    const Ref<Player> player = server.player(request.username);
    if (!player)
        return request.end <= now();
    const Kind kind = *kindOf(request.type);
    return player->jobs.remaining(kind.job) == 0 || !player->jobs.subject(kind.job)[kind.id].equals(request.id);
}

Value record(LocalServer& server, const Alliance& alliance, const HelpRequest& request)
{
    return Value::object({{"id", request.id},
                          {"type", request.type},
                          {"bid", request.building},
                          {"lv", request.level},
                          {"count", request.helpers.size()},
                          {"max", request.most},
                          {"role", server.world().resident(request.username).value_or(Resident{}).role},
                          {"username", request.username},
                          {"right", alliance.rankOf(request.username)}});
}

Value change(const char* key, const HelpRequest& request)
{
    return Value::object(
        {{key, Value::list({Value::object(
                   {{"type", request.type}, {"username", request.username}, {"count", request.helpers.size()}})})}});
}

// Erases the requests for which ends is true and tells the members of each. The predicate runs on
// the list and again on the copy, so it must not change anything or count its calls. The copy is
// needed because the erased requests still have to be named in the messages.
template <class Ends> void end(LocalServer& server, Alliance& alliance, Ends ends)
{
    const auto requests = alliance.requests;
    std::erase_if(alliance.requests, ends);
    if (alliance.requests.size() == requests.size())
        return;
    for (const HelpRequest& request : requests)
        if (ends(request))
            server.alliances().tell(alliance, Protocol::S_ALLIANCE_HELP_LIST, change("list_del", request));
}

/// The job is shorter, and its owner hears who did that.
void shorten(LocalServer& server, const std::string& helper, const HelpRequest& request)
{
    const Ref<Player> player = server.player(request.username);
    if (!player)
        return;
    const Job job = kindOf(request.type)->job;
    // Times are in seconds. A job of 3600 has a hundredth of 36, so the minimum of 60 counts; one
    // of 36000 loses 360. The two meet at 6000.
    player->jobs.shorten(job, std::max(kLeast, player->jobs.total(job) / kPart));
    // A building job that leads to level 0 is a removal, and its owner gets another message type
    // for it.
    const bool removal = job == Job::Build && player->jobs.subject(job)["newlv"].toInt() == 0;
    player->send(Protocol::S_ALLIANCE_BE_HELP,
                 Value::object({{"type", request.type},
                                {"t", removal ? 3 : 2},
                                {"id", job == Job::Build ? request.building : request.id},
                                {"lv", request.level},
                                {"role", server.world().resident(helper).value_or(Resident{}).role}}));
    player->jobs.report(job);
}

// The request must be an element of the alliance's own list, and the caller must not use it
// afterwards: the last helper removes it.
void help(LocalServer& server, Alliance& alliance, const std::string& helper, HelpRequest& request)
{
    request.helpers.insert(helper);
    // Copied after the helper is added, so the count in the messages includes him. The erasure
    // below would leave the reference pointing at nothing valid, and the messages, the shortening
    // and the merits still need the data.
    const HelpRequest helped = request;
    const bool full = static_cast<int>(helped.helpers.size()) >= helped.most;
    if (full)
        std::erase_if(alliance.requests, [&helped](const auto& other) { return other.isOf(helped.username, helped.type); });
    // Whoever has helped can do no more here.
    server.alliances().tell(alliance, Protocol::S_ALLIANCE_HELP_LIST, change(full ? "list_del" : "list_update", helped), helper);
    if (const Ref<Player> player = server.player(helper))
        player->send(Protocol::S_ALLIANCE_HELP_LIST, change("list_del", helped));
    shorten(server, helper, helped);
    merits::earnToday(server, helper, "help", merits::kHelp, helped.username);
}

} // namespace

// A hall of level 0 allows 5 helpers, one of level 10 allows 15.
int most(int hall) { return kFirstHelps + hall; }

// Checks the running job before anything is changed. The end time is not filled in, since the
// request of a player is judged by his jobs.
void ask(Player& player, int type, const Value& id)
{
    Alliance& alliance = player.server.alliances().own(player);
    const auto kind = kindOf(type);
    require(kind.has_value(), "not_possible");
    require(player.jobs.remaining(kind->job) > 0, "job_over");
    const Value subject = player.jobs.subject(kind->job);
    // The client may name a job that has been replaced by another since, so the id has to match
    // the running one. The second half keeps a job from being asked for twice, even after its
    // request has left the list.
    require(subject[kind->id].equals(id.toInt()) && !player.jobs.hasAskedForHelp(kind->job), "changed_meanwhile");
    player.jobs.askedForHelp(kind->job);
    player.jobs.report(kind->job);
    HelpRequest request;
    request.username = player.uid;
    request.type = type;
    request.id = id.toInt();
    request.building = kind->job == Job::Build ? subject["id"].toInt() : 0;
    const int reached = subject["newlv"].toInt();
    // Raising a building from 6 to 7 shows 7. Tearing down one of level 7 has a new level of 0, so
    // the current 7 is shown.
    request.level = reached > 0 ? reached : subject["clv"].toInt(); // what is torn down reaches none
    request.most = most(player.city.highestLevel(MeetingHall));
    ask(player.server, alliance, std::move(request));
    player.send(Protocol::S_ALLIANCE_HELP_REQ, Value::object());
}

void ask(LocalServer& server, Alliance& alliance, HelpRequest request)
{
    // Keeps at most one request for each person and type. Lookups by isOf depend on that, as they
    // take the first match.
    std::erase_if(alliance.requests, [&request](const auto& old) { return old.isOf(request.username, request.type); });
    alliance.requests.push_back(request);
    server.alliances().tell(alliance, Protocol::S_ALLIANCE_HELP_LIST,
                            Value::object({{"list_add", Value::list({record(server, alliance, request)})}}));
}

void give(LocalServer& server, Alliance& alliance, const std::string& helper, const std::string& username, int type)
{
    // Comes before the search, both to refuse a finished job as not found and because erasing
    // would invalidate the iterator.
    prune(server, alliance);
    const auto request = std::find_if(alliance.requests.begin(), alliance.requests.end(),
                                      [&](const auto& asked) { return asked.isOf(username, type); });
    require(request != alliance.requests.end(), "not_found");
    require(helper != username, "not_possible");
    require(!request->helpers.contains(helper), "changed_meanwhile");
    help(server, alliance, helper, *request);
}

void giveAll(Player& player)
{
    Alliance& alliance = player.server.alliances().own(player);
    prune(player.server, alliance);
    // Helping can erase from the list, both by pruning and by filling a request, so the loop runs
    // over a copy. Own requests and those already helped are skipped here because give would
    // refuse them and end the loop.
    const auto requests = alliance.requests;
    for (const HelpRequest& request : requests)
        if (request.username != player.uid && !request.helpers.contains(player.uid))
            give(player.server, alliance, player.uid, request.username, request.type);
}

// Only looks, so it works on a const alliance and can tell whether pruning is worthwhile.
bool anyIsOver(LocalServer& server, const Alliance& alliance)
{
    return std::ranges::any_of(alliance.requests, [&server](const HelpRequest& request) { return isOver(server, request); });
}

void prune(LocalServer& server, Alliance& alliance)
{
    end(server, alliance, [&server](const HelpRequest& request) { return isOver(server, request); });
}

void forget(LocalServer& server, Alliance& alliance, const std::string& username)
{
    end(server, alliance, [&username](const HelpRequest& request) { return request.username == username; });
}

// Does not prune, so requests whose jobs are over still count until somebody does.
int open(const Player& player, const Alliance& alliance)
{
    return static_cast<int>(std::count_if(alliance.requests.begin(), alliance.requests.end(), [&player](const auto& request) {
        return request.username != player.uid && !request.helpers.contains(player.uid);
    }));
}

void sendList(Player& player)
{
    Alliance& alliance = player.server.alliances().own(player);
    prune(player.server, alliance);
    Value list = Value::list();
    // The player's own requests pass this test too, as nobody can be a helper of his own.
    for (const HelpRequest& request : alliance.requests)
        if (!request.helpers.contains(player.uid))
            list.push(record(player.server, alliance, request));
    player.send(Protocol::S_ALLIANCE_HELP_LIST, Value::object({{"list", list}}));
}

} // namespace server::helps
