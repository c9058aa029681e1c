/*
 * Answers requests for friends, blocked players and chats with empty lists, so that the client
 * gets a reply to each. Nothing is read from the player or the request, and nothing is stored.
 */
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/service/HandlerTable.h"

namespace server {

namespace {

/// Nobody else lives here: the lists are empty.
template <int Head> void emptyList(Player& player, const Value&) { player.send(Head, Value::object({{"list", Value::list()}})); }

// Has its own function because the list goes under a key other than "list"; the same holds for the
// private chat below.
void getRooms(Player& player, const Value&)
{
    player.send(Protocol::S_CHATROOM_DATA, Value::object({{"chatRoomList", Value::list()}}));
}

void getPrivateChat(Player& player, const Value&)
{
    player.send(Protocol::S_PRIVATE_CHAT, Value::object({{"Chatlist", Value::list()}}));
}

} // namespace

void socialHandlers(HandlerTable& table)
{
    // The template argument is the head of the answer, so each registration gets a plain function
    // without state.
    table.on(Protocol::C_FRIEND_REQUESTLIST, &emptyList<Protocol::S_REQUEST_LIST>);
    table.on(Protocol::C_FRIEND_LIST, &emptyList<Protocol::S_FRIEND_LIST>);
    table.on(Protocol::C_BLACK_LIST, &emptyList<Protocol::S_BLACK_LIST>);
    table.on(Protocol::C_PRIVATECHAT_PLAYERLIST, &emptyList<Protocol::S_CHATPLAYER_LIST>);
    table.on(Protocol::C_SEARCH_FRIEND, &emptyList<Protocol::S_SEARCH_LIST>);
    table.on(Protocol::C_CHATROOM_DATA, &getRooms);
    table.on(Protocol::C_PRIVATECHAT_LIST, &getPrivateChat);
}

} // namespace server
