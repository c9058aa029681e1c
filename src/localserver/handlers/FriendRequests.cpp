/*
 * Handles friends, blocked players, private talks and the search for players. The handlers unpack
 * the names in a request and leave the rules to friends and privateTalks, while the four lists
 * share one template. Requests about several players go through forEach, which limits how many may
 * be named. Login and logout both tell the friends.
 */
#include "localserver/social/Friends.h"

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/social/PrivateTalks.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"

namespace server {

namespace {

constexpr std::size_t kMostNames = 200; ///< in one request
constexpr std::size_t kMostFound = 50;

// The message and the function that makes the list are template arguments, so each combination is
// a plain function whose address the table can take. A new list needs only a line in
// friendHandlers.
template <int Head, Value (*List)(const Player&)> void sendList(Player& player, const Value&)
{
    player.send(Head, Value::object({{"list", List(player)}}));
}

/// Does something with each of the players that a request names.
template <class Act> void forEach(const Value& request, const Act& act)
{
    // Between 1 and 200 names are accepted. The count is checked before the first call of act, so
    // a request that is too long has no effect at all.
    const Value& names = request["usernames"];
    require(!names.empty() && names.size() <= kMostNames, "not_possible");
    for (const Value& name : names.items())
        act(name.toText());
}

void ask(Player& player, const Value& request)
{
    // Two passes: every name is checked before the first friend is asked. In one pass, a refusal
    // at the third name would come after two requests had already gone out.
    forEach(request, [&](const std::string& name) { friends::checkRequest(player, name); });
    forEach(request, [&](const std::string& name) { friends::ask(player.server, player.uid, name); });
    player.send(Protocol::S_ADDFRIEND_SUCCESS, Value::object());
}

void answer(Player& player, const Value& request)
{
    // 1 accepts, other numbers decline, and the one answer holds for all the names in the request.
    const bool accepts = request["type"].toInt() == 1;
    forEach(request, [&](const std::string& name) { friends::answer(player, name, accepts); });
}

void part(Player& player, const Value& request)
{
    forEach(request, [&](const std::string& name) { friends::part(player.server, player.uid, name); });
}

void unblock(Player& player, const Value& request)
{
    forEach(request, [&](const std::string& name) { friends::unblock(player, name); });
}

void forgetTalks(Player& player, const Value& request)
{
    forEach(request, [&](const std::string& name) { privateTalks::forget(player, name); });
}

// These requests carry a single name under "username" instead of a list, so they don't go through
// forEach.
void block(Player& player, const Value& request) { friends::block(player, request["username"].toText()); }
void pin(Player& player, const Value& request) { friends::pin(player, request["username"].toText()); }
void pinTalk(Player& player, const Value& request) { privateTalks::pin(player, request["username"].toText()); }
void openTalk(Player& player, const Value& request) { privateTalks::open(player, request["username"].toText()); }
void markRead(Player& player, const Value& request) { privateTalks::markRead(player, request["usernames"]); }

/// By the beginning of the name that others see. Those who play come first.
void search(Player& player, const Value& request)
{
    // The wanted text and each role go through the same names::seen, otherwise the beginnings
    // could differ for names that look alike. If nothing is left of the text, the player gets an
    // empty list, not everybody.
    const std::string wanted = names::seen(request["toRole"].toText());
    Value found = Value::list();
    // Shared by both loops, so that the limit of 50 counts for them together: after 45 accounts at
    // most 5 residents are added. The one who searches is never among the results.
    const auto look = [&](const std::string& username, const std::string& role) {
        if (!wanted.empty() && found.size() < kMostFound && username != player.uid && names::seen(role).starts_with(wanted))
            found.push(friends::shown(player.server, username));
    };
    for (const Ref<Player>& account : player.server.accounts())
        look(account->uid, account->profile()["role"].toText());
    // Comes second, so that residents take only the places that the accounts have left.
    for (const Resident& resident : locals::all())
        look(resident.username, resident.role);
    player.send(Protocol::S_SEARCH_LIST, found);
}

// Used for login and for logout alike. The call doesn't say which of them it is, so announce() has
// only the server and the id to go by.
void tellFriends(Player& player) { friends::announce(player.server, player.uid); }

} // namespace

void friendHandlers(HandlerTable& table)
{
    table.atLogin(&tellFriends);
    table.atLogout(&tellFriends);
    table.on(Protocol::C_FRIEND_LIST, &sendList<Protocol::S_FRIEND_LIST, &friends::list>);
    table.on(Protocol::C_FRIEND_REQUESTLIST, &sendList<Protocol::S_REQUEST_LIST, &friends::requests>);
    table.on(Protocol::C_BLACK_LIST, &sendList<Protocol::S_BLACK_LIST, &friends::blocked>);
    table.on(Protocol::C_PRIVATECHAT_PLAYERLIST, &sendList<Protocol::S_CHATPLAYER_LIST, &privateTalks::partners>);
    table.on(Protocol::C_SEARCH_FRIEND, &search);
    table.on(Protocol::C_ADD_FRIEND, &ask);
    table.on(Protocol::C_PROCESS_REQUEST, &answer);
    table.on(Protocol::C_FRIEND_DELETE, &part);
    table.on(Protocol::C_TOP_PLAYER, &pin);
    table.on(Protocol::C_ADD_BLACK, &block);
    table.on(Protocol::C_DELETE_BLACK, &unblock);
    table.on(Protocol::C_PRIVATECHAT_LIST, &openTalk);
    table.on(Protocol::C_MARK_CHATREAD, &markRead);
    table.on(Protocol::C_TOP_CHAT, &pinTalk);
    table.on(Protocol::C_DELETE_PRIVATECHAT_PLAYERLIST, &forgetTalks);
}

} // namespace server
