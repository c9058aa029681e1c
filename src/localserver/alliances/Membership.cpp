/*
 * Carries out changes of membership, rank and applications, and sends the messages that follow
 * from them. Each operation changes the shared alliance data at a chosen point between messages,
 * because who is reached and what they are shown depends on the state at that moment. Those who
 * join pass through withdraw and then welcome, those who go pass through release, which calls
 * troops home and redraws the base. Player records are copies of the alliance data, brought in
 * line by align before they are sent. Nothing here checks whether the caller may do it, so that
 * has to happen before.
 */
#include "localserver/alliances/Membership.h"

#include <algorithm>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/alliances/Helps.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/social/Chats.h"
#include "localserver/world/Arrivals.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"

namespace server::membership {

namespace {

constexpr int kWelcomeGold = 100; // promised to everybody who joins for the first time
constexpr const char* kApprove = "alliance_Approve";

// An unknown name gives an empty resident, so messages can still be built for it.
Resident residentOf(LocalServer& server, const std::string& username)
{
    return server.world().resident(username).value_or(Resident{});
}

/// The map shows whose base it is.
void redraw(LocalServer& server, const std::string& username) { server.world().changed(residentOf(server, username).base); }

// The fields are aligned first, so whoever calls this must have changed the alliance already. The
// leftlegion mark is not set by align but by release.
void sendRecord(Player& player)
{
    align(player);
    player.sendProfile({"legion", "legionTap", "slegionTap", "legionright", "legionIcon", "legionContribution", "leftlegion"});
}

void tellByLetter(Player& player, const char* key, const Alliance& alliance)
{
    mailbox::deliver(player, systemLetter("mail_alliance_title", key, Value::object({{"alliance", alliance.name}})));
}

/// Player data first: the alliance's home reads it as it opens.
void welcome(Player& player, const Alliance& alliance)
{
    sendRecord(player);
    // The mark stays in the player's state, so leaving and joining again does not pay a second
    // time.
    if (!player.state["welcomed"].toFlag()) {
        player.state.set("welcomed", 1);
        player.stock.addGold(kWelcomeGold);
    }
    player.send(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, Value::object({{"legion", info(player, alliance)}}));
    helps::sendList(player);
    sendPeople(player, alliance);
    Value lines = Value::list();
    chats::addLatest(player, chats::allianceTalk(alliance.id), lines);
    // A talk without lines sends no message at all.
    if (!lines.empty())
        player.send(Protocol::S_CHAT_MSG, lines);
    // A founder leads from the start and gets no letter about joining.
    if (alliance.leader() != player.uid)
        tellByLetter(player, scores::isNewcomer(player) ? "mail_alliance_newcomer" : "mail_alliance_join", alliance);
}

/// Whoever joins somewhere has no other wishes left.
void withdraw(LocalServer& server, const std::string& username)
{
    // Striking changes the applicants of an alliance, not the collection walked here. The alliance
    // is looked up by id again because the loop holds it as const.
    for (const auto& [id, alliance] : server.alliances().all())
        if (alliance.hasApplied(username))
            strike(server, *server.alliances().find(id), {username});
}

/// Troops that stand by a former ally go home.
void separate(LocalServer& server, const std::string& username)
{
    // Must run after the membership has changed, since it asks who is still allied. Either side
    // may be the one who left: his troops with a former ally, or an ally's troops with him. Troops
    // on their way to a rally count only while that rally exists.
    World& world = server.world();
    std::vector<std::string> strangers;
    for (const auto& [id, march] : world.marches.all()) {
        const bool helps =
            march.errand == Errand::Reinforce || (march.errand == Errand::JoinRally && rallies::of(world, march.target));
        if (helps && (march.owner == username || march.target == username) && !world.areAllies(march.owner, march.target))
            strangers.push_back(id);
    }
    // The ids are gathered first, so that no march is called back while the loop above still runs
    // over them.
    for (const std::string& id : strangers)
        arrivals::callBack(world, *world.marches.find(id));
}

/// What follows for somebody who is out already.
void release(LocalServer& server, const std::string& username)
{
    if (const Ref<Player> player = server.player(username)) {
        scores::leaveAlliance(*player);
        player->profile().set("leftlegion", 1);
        sendRecord(*player);
    }
    separate(server, username);
    if (const Ref<Player> player = server.player(username))
        wars::show(server.world(), *player);
    redraw(server, username);
}

} // namespace

// The founder must be a member before he is welcomed, because his record and the member list are
// read from the alliance. The alliance passed in is moved away; from then on only the stored one
// counts.
void found(Player& leader, Alliance alliance)
{
    Alliances& alliances = leader.server.alliances();
    Alliance& founded = alliances.add(std::move(alliance));
    withdraw(leader.server, leader.uid);
    alliances.join(founded, leader.uid, kLeader);
    welcome(leader, founded);
    redraw(leader.server, leader.uid);
}

// Applications are withdrawn before joining, including one to this same alliance. The others get
// just the new member's entry, while he himself is left out, as welcome sends him the whole list.
void enter(LocalServer& server, Alliance& alliance, const std::string& username)
{
    withdraw(server, username);
    server.alliances().join(alliance, username, kLowestRank);
    server.alliances().tell(alliance, Protocol::S_ALLIANCE_MEMBER_LIST,
                            Value::object({{"member", Value::list({member(server, alliance, username)})}}), username);
    announce(server, alliance, username);
    if (const Ref<Player> player = server.player(username))
        welcome(*player, alliance);
    wars::show(server.world(), alliance); // he may bring one along
    redraw(server, username);
}

// The person must belong to an alliance, since the lookup is not checked. His help requests go
// first, while he is still a member and hears of it like the others.
void leave(LocalServer& server, const std::string& username)
{
    Alliance& alliance = *server.alliances().of(username);
    helps::forget(server, alliance, username);
    // The leaver too, and before his record changes: without a rank he would not look at it any more.
    server.alliances().tell(alliance, Protocol::S_ALLIANCE_MEMBER_LIST,
                            Value::object({{"del_member", Value::object({{"username", username}})}}));
    // From here on the alliance counts without him, so the announcement shows the new number and
    // power, and release finds him outside.
    server.alliances().part(alliance, username);
    announce(server, alliance);
    release(server, username);
    wars::show(server.world(), alliance);
}

void expel(LocalServer& server, const std::string& username)
{
    // A copy, because the letter is sent after the leaving and still needs the alliance's name.
    const Alliance alliance = *server.alliances().of(username);
    leave(server, username);
    if (const Ref<Player> player = server.player(username))
        tellByLetter(*player, "mail_alliance_kick", alliance);
}

// The alliance passed in must not be used after the removal. The copy provides its id, its members
// and its leader for what follows.
void disband(LocalServer& server, Alliance& alliance)
{
    const Alliance former = alliance;
    // Sent before the removal, while the members can still be found through the alliance.
    server.alliances().tell(alliance, Protocol::S_ALLIACE_DISBAND, Value::object());
    server.alliances().remove(alliance);
    chats::forget(server, chats::allianceTalk(former.id));
    for (const auto& [username, member] : former.members) {
        release(server, username);
        // The leader is left out: the letter is the one for those put out against their will.
        if (const Ref<Player> player = server.player(username); player && username != former.leader())
            tellByLetter(*player, "mail_alliance_kick", former);
    }
}

// Each name must already be a member, as the lookup would otherwise create an entry. Several ranks
// travel in one message: handing over the lead with {a, 4} and {b, 5} reaches the members as a
// single change.
void setRanks(LocalServer& server, Alliance& alliance, std::initializer_list<std::pair<std::string, int>> ranks)
{
    Value changed = Value::list();
    for (const auto& [username, rank] : ranks) {
        alliance.members[username].rank = rank;
        changed.push(member(server, alliance, username));
    }
    server.alliances().tell(alliance, Protocol::S_ALLIANCE_MEMBER_LIST, Value::object({{"member", changed}}));
    for (const auto& [username, rank] : ranks)
        if (const Ref<Player> player = server.player(username)) {
            // Whoever may now approve needs the full list of applicants, as additions so far have
            // passed him by. Anybody else has his count set to 0.
            if (server.alliances().may(rank, kApprove))
                sendApplications(*player, alliance);
            else
                player->send(Protocol::S_MESSANGE_BALL, Value::object({{"apply", 0}})); // heard by those only who may approve
            sendRecord(*player);
        }
    // Comes last, when all ranks are set, because the announcement names the leader.
    announce(server, alliance);
}

void apply(LocalServer& server, Alliance& alliance, const std::string& username)
{
    // A repeated application changes nothing and tells nobody, so a name stands in the list once.
    if (alliance.hasApplied(username))
        return;
    alliance.applicants.push_back(username);
    server.alliances().tellThose(alliance, kApprove, Protocol::S_APPLICATION_LIST,
                                 Value::object({{"add", application(server, username)}}));
    announce(server, alliance);
}

void strike(LocalServer& server, Alliance& alliance, const std::vector<std::string>& usernames)
{
    Value names = Value::list();
    for (const std::string& username : usernames) {
        // A name that is not in the list erases nothing but is still sent as deleted.
        std::erase(alliance.applicants, username);
        names.push(username);
    }
    server.alliances().tellThose(alliance, kApprove, Protocol::S_APPLICATION_LIST, Value::object({{"del", names}}));
    announce(server, alliance);
}

// Compares each fact with the profile before writing it, and writes all of them even after the
// first difference. It sends nothing; the result lets a caller decide whether that is needed.
bool align(Player& player)
{
    const Alliance* alliance = player.server.alliances().of(player.uid);
    // An empty alliance stands in for a player without one, so the same fields are cleared instead
    // of keeping what his last alliance left there.
    const Alliance none;
    const Alliance& own = alliance ? *alliance : none;
    const std::pair<const char*, Value> facts[] = {
        {"legion", own.id},
        {"legionTap", own.name},
        {"slegionTap", own.tag},
        {"legionright", own.rankOf(player.uid)},
        {"legionContribution", own.contribution},
        {"legionIcon", alliance ? player.tables.row("flag", own.flag)["icon"].toInt() : 0}};
    bool changed = false;
    for (const auto& [key, value] : facts) {
        changed = changed || !player.profile()[key].equals(value);
        player.profile().set(key, value);
    }
    return changed;
}

void refresh(Player& player)
{
    Alliances& alliances = player.server.alliances();
    // The const view is enough for the comparison. The alliance is fetched for writing only once
    // the name or the power differs.
    const Alliance* shown = std::as_const(alliances).of(player.uid);
    if (!shown)
        return;
    const Resident self = Resident::of(player);
    if (const Alliance::Member& known = shown->members.at(player.uid); known.role == self.role && known.power == self.power)
        return;
    Alliance* alliance = alliances.of(player.uid);
    Alliance::Member& known = alliance->members[player.uid];
    // The exchange stores the new name and returns the old one, so the comparison tells whether it
    // changed.
    const bool renamed = std::exchange(known.role, self.role) != self.role;
    known.power = self.power;
    player.server.alliances().tell(*alliance, Protocol::S_ALLIANCE_MEMBER_LIST,
                                   Value::object({{"member", Value::list({member(player.server, *alliance, player.uid)})}}));
    // The alliance's own record shows the leader's name, so it has to be sent again when that
    // changes.
    if (renamed && known.rank == kLeader)
        announce(player.server, *alliance);
}

void announce(LocalServer& server, const Alliance& alliance, const std::string& except)
{
    // Built anew for each reader, since the number of waiting gifts differs between them.
    for (const Ref<Player>& player : server.alliances().online(alliance))
        if (player->uid != except)
            player->send(Protocol::S_ALLIANCE_INFO, Value::object({{"legion", info(*player, alliance)}}));
}

// The gift count belongs to the reader, the rest to the alliance. Whoever changes one of these
// values should announce the alliance afterwards, or open clients keep the old ones.
Value info(const Player& reader, const Alliance& alliance)
{
    LocalServer& server = reader.server;
    return Value::object({{"uid", alliance.id},
                          {"name", alliance.name},
                          {"sname", alliance.tag},
                          {"leader", residentOf(server, alliance.leader()).role},
                          {"member", alliance.members.size()},
                          {"maxMember", Alliance::kMostMembers},
                          {"power", power(server, alliance)},
                          {"notice", alliance.notice.empty() ? "..." : alliance.notice},
                          {"icon", server.tables().row("flag", alliance.flag)["icon"].toInt()},
                          {"langSet", alliance.language},
                          {"gift", gifts::waiting(reader)},
                          {"applyCount", alliance.applicants.size()},
                          {"lSet", alliance.byApplication ? 1 : 0}});
}

// Name, power, login and icon come from the world as it is now, not from what the alliance has
// noted. Only the rank is taken from the alliance.
Value member(LocalServer& server, const Alliance& alliance, const std::string& username)
{
    const Resident who = residentOf(server, username);
    return Value::object({{"username", username},
                          {"role", who.role},
                          {"legionright", alliance.rankOf(username)},
                          {"power", who.power},
                          {"logintime", who.login},
                          {"icon", who.icon}});
}

void sendMembers(Player& player, const Alliance& alliance)
{
    Value list = Value::list();
    for (const auto& [username, held] : alliance.members)
        list.push(member(player.server, alliance, username));
    player.send(Protocol::S_ALLIANCE_MEMBER_LIST, Value::object({{"list_member", list}}));
}

Value application(LocalServer& server, const std::string& username)
{
    const Resident who = residentOf(server, username);
    return Value::object({{"username", username}, {"role", who.role}, {"power", who.power}, {"icon", who.icon}});
}

void sendApplications(Player& player, const Alliance& alliance)
{
    Value list = Value::list();
    for (const std::string& username : alliance.applicants)
        list.push(application(player.server, username));
    player.send(Protocol::S_APPLICATION_LIST, Value::object({{"list", list}}));
}

void sendPeople(Player& player, const Alliance& alliance)
{
    sendMembers(player, alliance);
    // Members who may not approve get no applicants, not even an empty list.
    if (!player.server.alliances().may(alliance.rankOf(player.uid), kApprove))
        return;
    sendApplications(player, alliance);
}

// Added up anew at each call from the current residents, so the cost grows with the number of
// members and no stored total can become outdated.
double power(LocalServer& server, const Alliance& alliance)
{
    double sum = 0;
    for (const auto& [username, member] : alliance.members)
        sum += residentOf(server, username).power;
    return sum;
}

} // namespace server::membership
