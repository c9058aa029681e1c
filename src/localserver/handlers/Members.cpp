/*
 * Manages an alliance from the inside: members, ranks, applications, notice and the way of
 * joining. Each handler first fetches the player's own alliance, mostly together with the name of
 * the right that the action needs, then checks whom it concerns, and leaves the change to
 * membership. The handlers that act on another member find him through other() or inferior(), so
 * that the rules on rank are in one place.
 */
#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "rules/Limits.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

constexpr std::size_t kLongestNotice = 50;

/// Somebody else in the player's alliance.
std::string other(const Player& player, const Alliance& alliance, const Value& request)
{
    const std::string username = request["userName"].toText();
    // A rank of 0 means that he isn't a member.
    require(username != player.uid && alliance.rankOf(username) > 0, "not_found");
    return username;
}

/// The same, and of a lower rank.
std::string inferior(const Player& player, const Alliance& alliance, const Value& request)
{
    const std::string username = other(player, alliance, request);
    // Strictly lower, so members of equal rank can't act on each other.
    require(alliance.rankOf(username) < alliance.rankOf(player.uid), "not_allowed");
    return username;
}

void getMembers(Player& player, const Value&) { membership::sendMembers(player, player.server.alliances().own(player)); }

void expel(Player& player, const Value& request)
{
    const Alliance& alliance = player.server.alliances().own(player, "alliance_Expel");
    // The name is checked while the argument is worked out, before anything is changed.
    membership::expel(player.server, inferior(player, alliance, request));
}

void changeRank(Player& player, const Value& request)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_Power");
    const std::string username = inferior(player, alliance, request);
    const int rank = request["right"].toInt();
    // The new rank has to stay below that of the player who gives it: somebody of rank 3 can give
    // ranks up to 2. Nobody can make another his equal this way; leadership passes through
    // handOver().
    require(rank >= kLowestRank && rank < alliance.rankOf(player.uid), "not_allowed");
    membership::setRanks(player.server, alliance, {{username, rank}});
}

void handOver(Player& player, const Value& request)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_transfer");
    // Any other member will do. Nobody stands above the rank check here, so inferior() isn't
    // needed.
    const std::string heir = other(player, alliance, request);
    require(player.server.world().resident(heir)->level >= rules::kLeadersHall, "leader_hall");
    // Both ranks go in one call, so there is no step in between with two leaders or with none.
    membership::setRanks(player.server, alliance, {{heir, kLeader}, {player.uid, kLeader - 1}});
}

void quit(Player& player, const Value&)
{
    // Called for its check alone; the alliance it returns isn't needed.
    player.server.alliances().own(player, "alliance_Exit");
    membership::leave(player.server, player.uid);
}

void disband(Player& player, const Value&)
{
    membership::disband(player.server, player.server.alliances().own(player, "alliance_Dismiss"));
}

void getApplications(Player& player, const Value&)
{
    membership::sendApplications(player, player.server.alliances().own(player, "alliance_Approve"));
}

/// Names that are not on the list any more were answered by somebody else.
void answerApplications(Player& player, const Value& request)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_Approve");
    std::vector<std::string> answered;
    for (const Value& name : request["usernames"].items())
        if (const std::string username = name.toText();
            alliance.hasApplied(username) && std::find(answered.begin(), answered.end(), username) == answered.end())
            answered.push_back(username);
    // Only 1 accepts. Any other value turns the applicants down.
    if (request["type"].toInt() != 1)
        return membership::strike(player.server, alliance, answered);
    // All or none: with two places free and three names accepted, nobody enters. Checking inside
    // the loop would leave the request half done.
    require(alliance.members.size() + answered.size() <= Alliance::kMostMembers, "alliance_full");
    for (const std::string& username : answered)
        membership::enter(player.server, alliance, username);
}

void changeNotice(Player& player, const Value& request)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_info");
    // A longer notice is cut, not refused.
    alliance.notice = rt::text::sub(request["notice"].toText(), 0, kLongestNotice);
    player.send(Protocol::S_ALLIANCE_NOTICE, Value::object());
    membership::announce(player.server, alliance);
}

void changeJoining(Player& player, const Value& request)
{
    Alliance& alliance = player.server.alliances().own(player, "alliance_joinmode");
    alliance.byApplication = request["lSet"].toInt() == 1;
    if (!alliance.byApplication && !alliance.applicants.empty()) // from now on nobody has to ask
        membership::strike(player.server, alliance, std::vector(alliance.applicants));
    else
        membership::announce(player.server, alliance);
    player.send(Protocol::S_CHANGEJOIN, Value::object());
    membership::sendApplications(player, alliance); // his client has emptied its list
}

} // namespace

void memberHandlers(HandlerTable& table)
{
    // The table is told nothing about rights. A handler added here has to ask for its own through
    // alliances().own().
    table.on(Protocol::C_ALLIANCE_MEMEBER_LIST, &getMembers);
    table.on(Protocol::C_KICK_MEMEBER, &expel);
    table.on(Protocol::C_CHANGE_RIGHT, &changeRank);
    table.on(Protocol::C_TRANSFER, &handOver);
    table.on(Protocol::C_QUIT_ALLIANCE, &quit);
    table.on(Protocol::C_DISBAND_ALLIANCE, &disband);
    table.on(Protocol::C_APPLICATION_LIST, &getApplications);
    table.on(Protocol::C_PROCESS_APPLICATION, &answerApplications);
    table.on(Protocol::C_CHANGE_NOTICE, &changeNotice);
    table.on(Protocol::C_SEND_CHANGEALLIANCE_JOIN, &changeJoining);
}

} // namespace server
