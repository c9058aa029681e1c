/*
 * Keeps three lists in each player's state: friends, open requests and blocked names. A friendship
 * between two players stands in both their lists, so `add` and `remove` work on one side and are
 * called for each. Residents have no `Player`, and a null one stands for them: their side is
 * skipped, and a request to them goes to `Neighbours`, which calls `accept` later. The lists hold
 * only user names; `shown` looks up the rest each time, so a new name or icon needs no change in
 * them.
 */
#include "localserver/social/Friends.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/social/Neighbours.h"
#include "localserver/social/PrivateTalks.h"
#include "localserver/social/Rooms.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"

namespace server::friends {

namespace {

// Full lists behave differently: friends and blocked names refuse another one, while requests drop
// their oldest.
constexpr std::size_t kMostFriends = 200, kMostRequests = 100, kMostBlocked = 200;
constexpr const char *kFriends = "friends", *kRequests = "friendRequests", *kBlocked = "blocked";

// Sent to the client as the `type` of a notice, so the numbers can't be changed here alone.
enum Notice { Asked = 1, Accepted = 2, Parted = 3 };

// Gives the size of the list when the name isn't in it, which `holds` relies on. Whoever uses the
// place to remove something must know that the name is there.
std::size_t placeOf(const Value& names, const std::string& name)
{
    const auto& all = names.items();
    return static_cast<std::size_t>(std::find_if(all.begin(), all.end(), [&](const Value& known) { return known.equals(name); }) -
                                    all.begin());
}

bool holds(const Value& names, const std::string& name) { return placeOf(names, name) < names.size(); }

bool isThere(const LocalServer& server, const std::string& username)
{
    constexpr std::int64_t kHalfHour = 1'800'000;
    // A resident is away for one half hour in three, and his id shifts which one. With id 7 in
    // half hour 100, 107 % 3 is 2 and he is there; in the next, 108 % 3 is 0 and he is away.
    // Nothing needs to be stored for that.
    if (const auto home = locals::placeOf(username)) // residents come and go
        return (home->id() + now() / kHalfHour) % 3 != 0;
    const Ref<Player> player = server.player(username);
    return player && player->online();
}

// Requests are objects with a name and a time, so `placeOf` can't search them. Here too the size
// means that there is none.
std::size_t placeOfRequest(const Value& requests, const std::string& from)
{
    std::size_t place = 0;
    while (place < requests.size() && !requests[place]["name"].equals(from))
        ++place;
    return place;
}

Value request(const LocalServer& server, const Value& kept)
{
    Value entry = shown(server, kept["name"].toText());
    // A request has its sender under `name` as well as under the `username` that `shown` gives.
    entry.set("name", kept["name"]);
    entry.set("atime", kept["time"]);
    return entry;
}

// Does nothing without such a request, so callers needn't look first.
void dropRequest(Player& player, const std::string& from)
{
    const std::size_t place = placeOfRequest(player.state.read()[kRequests], from);
    if (place >= player.state.read()[kRequests].size())
        return;
    player.list(kRequests).removeAt(place);
    player.send(Protocol::S_REQUEST_LIST, Value::object({{"del", Value::list({from})}}));
}

void notify(const Player& player, Notice notice, const std::string& of)
{
    player.send(Protocol::S_FRIENDREQUEST_NOTICE,
                Value::object({{"type", static_cast<int>(notice)}, {"role", shown(player.server, of)["role"]}}));
}

// A resident has no list that could be full.
bool hasRoom(const Ref<Player>& player) { return !player || player->state.read()[kFriends].size() < kMostFriends; }

/// One side of it.
void add(const Ref<Player>& player, const std::string& other)
{
    // Being friends already ends it here, so neither the list nor the client gets a name twice.
    if (!player || are(*player, other))
        return;
    player->list(kFriends).push(other);
    // With the friendship made, a request from the same person has no purpose any more, however
    // the friendship came about.
    dropRequest(*player, other);
    player->send(Protocol::S_FRIEND_LIST, Value::object({{"add", Value::list({shown(player->server, other)})}}));
}

// Tells whether there was a friendship to end; `part` sends its notice only then.
bool remove(const Ref<Player>& player, const std::string& other)
{
    if (!player || !are(*player, other))
        return false;
    Value names = player->list(kFriends);
    names.removeAt(placeOf(names, other));
    player->send(Protocol::S_FRIEND_LIST, Value::object({{"del", Value::list({other})}}));
    return true;
}

Value shownAll(const Player& player, const char* key)
{
    Value all = Value::list();
    for (const Value& name : player.state.read()[key].items())
        all.push(shown(player.server, name.toText()));
    return all;
}

} // namespace

bool are(const Player& player, const std::string& other) { return holds(player.state.read()[kFriends], other); }
bool blocks(const Player& player, const std::string& other) { return holds(player.state.read()[kBlocked], other); }

Value shown(const LocalServer& server, const std::string& username)
{
    // An unknown name still gives an entry, with empty fields.
    const auto who = server.world().resident(username).value_or(Resident{});
    return Value::object({{"username", username},
                          {"role", who.role},
                          {"icon", who.icon},
                          {"lname", who.tag},
                          {"isonline", isThere(server, username) ? 1 : 0},
                          {"chatroom", rooms::of(server, username)}});
}

Value list(const Player& player) { return shownAll(player, kFriends); }
Value blocked(const Player& player) { return shownAll(player, kBlocked); }

Value requests(const Player& player)
{
    Value all = Value::list();
    for (const Value& kept : player.state.read()[kRequests].items())
        all.push(request(player.server, kept));
    return all;
}

// `ask` doesn't repeat these checks, so they belong before it when a player asks.
void checkRequest(const Player& player, const std::string& to)
{
    require(player.uid != to && player.server.world().resident(to).has_value(), "not_possible");
    require(!blocks(player, to), "friend_blocked");
    require(player.state.read()[kFriends].size() < kMostFriends, "friend_full");
}

// Either name may be a resident's, but a resident can ask only a player, since the request goes
// into the list of the one who is asked.
void ask(LocalServer& server, const std::string& from, const std::string& to)
{
    const Ref<Player> asking = server.player(from), asked = server.player(to);
    if (asking && are(*asking, to))
        return;
    // A resident answers some seconds later, through `Neighbours` and `accept`.
    if (asking && !asked)
        return server.neighbours().expect(*asking, Neighbours::Friendship, to);
    // Both want it, so this counts as accepting the other's request. It can still be refused when
    // one of the two has no room.
    if (asking && placeOfRequest(asking->state.read()[kRequests], to) < asking->state.read()[kRequests].size())
        return answer(*asking, to, true);
    Value requests = asked->list(kRequests);
    if (blocks(*asked, from) || are(*asked, from) || placeOfRequest(requests, from) < requests.size())
        return; // which he isn't told
    // New requests are pushed at the end, so the first is the oldest. The client is told that it
    // is gone.
    if (requests.size() >= kMostRequests)
        dropRequest(*asked, requests[0]["name"].toText());
    requests.push(Value::object({{"name", from}, {"time", now() / 1000}}));
    // Here `add` is a single entry, while S_FRIEND_LIST takes a list of them.
    asked->send(Protocol::S_REQUEST_LIST, Value::object({{"add", request(server, requests[requests.size() - 1])}}));
    notify(*asked, Asked, from);
}

void answer(Player& player, const std::string& from, bool accepts)
{
    const Value& requests = player.state.read()[kRequests];
    if (placeOfRequest(requests, from) >= requests.size())
        return;
    const Ref<Player> other = player.server.player(from);
    // Both sides are checked before anything changes. A refusal thus leaves the request open, and
    // no friendship is made on one side only. Declining needs no room.
    require(!accepts || (hasRoom(Ref<Player>(&player)) && hasRoom(other)), "friend_full");
    dropRequest(player, from);
    if (!accepts)
        return;
    add(Ref<Player>(&player), from);
    add(other, player.uid);
    // Only a yes is told to the one who asked; after a no he hears nothing.
    if (other)
        notify(*other, Accepted, player.uid);
}

void accept(Player& player, const std::string& resident)
{
    // This runs from a timer, with no request of the player to refuse, so a full list just means
    // that nothing happens.
    if (are(player, resident) || !hasRoom(Ref<Player>(&player)))
        return;
    add(Ref<Player>(&player), resident);
    notify(player, Accepted, resident);
}

void part(LocalServer& server, const std::string& one, const std::string& other)
{
    remove(server.player(one), other);
    // Only the one who is left gets the notice, and only if he had the other in his list.
    if (const Ref<Player> left = server.player(other); remove(left, one))
        notify(*left, Parted, one);
}

void block(Player& player, const std::string& other)
{
    // All that can refuse comes before the first change, except that a name blocked already is
    // simply passed over.
    require(other != player.uid && player.server.world().resident(other).has_value(), "not_possible");
    if (blocks(player, other))
        return;
    require(player.state.read()[kBlocked].size() < kMostBlocked, "blocked_full");
    player.list(kBlocked).push(other);
    // Blocking undoes what ties the two together: the friendship on both sides, requests in both
    // directions, and the player's own copy of their talk. The other keeps his copy.
    part(player.server, player.uid, other);
    dropRequest(player, other);
    if (const Ref<Player> asked = player.server.player(other))
        dropRequest(*asked, player.uid);
    privateTalks::forget(player, other);
    player.send(Protocol::S_BLACK_LIST, Value::object({{"add", shown(player.server, other)}}));
}

// Only lifts the block. The friendship and the talk that `block` ended don't come back.
void unblock(Player& player, const std::string& other)
{
    if (!blocks(player, other))
        return;
    Value names = player.list(kBlocked);
    names.removeAt(placeOf(names, other));
    player.send(Protocol::S_BLACK_LIST, Value::object({{"del", Value::list({other})}}));
}

void pin(Player& player, const std::string& other)
{
    // Also guards the rotation below, which would step past the end if the name weren't found.
    require(are(player, other), "changed_meanwhile");
    auto& names = player.list(kFriends).mutableItems();
    const auto found = std::find_if(names.begin(), names.end(), [&](const Value& name) { return name.equals(other); });
    // Moves one name to the front and keeps the order of the others: pinning C in A, B, C, D gives
    // C, A, B, D.
    std::rotate(names.begin(), found, found + 1);
    player.send(Protocol::S_TOP_FRIEND, Value::object({{"username", other}}));
}

void announce(const LocalServer& server, const std::string& username)
{
    // The entry is the same for all friends, so it is made once.
    const Value entry = shown(server, username);
    for (const Ref<Player>& player : server.online())
        if (are(*player, username))
            player->send(Protocol::S_FRIEND_LIST, Value::object({{"update", entry}}));
}

void renamed(const Player& player)
{
    const LocalServer& server = player.server;
    // Whole lists are sent again, not single updates. Only players online need them, as the lists
    // are put together anew from user names whenever they are asked for.
    for (const Ref<Player>& other : server.online()) {
        if (are(*other, player.uid))
            other->send(Protocol::S_FRIEND_LIST, Value::object({{"list", list(*other)}}));
        if (blocks(*other, player.uid))
            other->send(Protocol::S_BLACK_LIST, Value::object({{"list", blocked(*other)}}));
        if (privateTalks::knows(*other, player.uid))
            other->send(Protocol::S_CHATPLAYER_LIST, Value::object({{"list", privateTalks::partners(*other)}}));
    }
    rooms::renamed(player);
}

} // namespace server::friends
