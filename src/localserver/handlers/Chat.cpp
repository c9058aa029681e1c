/*
 * Passes chat between players: the world and alliance channels, private talks and rooms. At login
 * the player gets the latest lines of his channels; after that, speak sorts each line by its
 * channel. Rooms have requests of their own, which are unpacked here and decided in rooms. Text
 * that is spoken, in a channel or a room, goes through chats::checked first.
 */
#include "protocol/Chat.h"
#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/social/Chats.h"
#include "localserver/social/Neighbours.h"
#include "localserver/social/PrivateTalks.h"
#include "localserver/social/Rooms.h"

namespace server {

namespace {

/// Both channels in one message: after it, a client takes his own lines for those that it has kept itself.
void sendLines(Player& player)
{
    Value lines = Value::list();
    chats::addLatest(player, chats::worldTalk(), lines);
    if (const Alliance* alliance = std::as_const(player.server.alliances()).of(player.uid))
        chats::addLatest(player, chats::allianceTalk(alliance->id), lines);
    // With no lines there is no message at all.
    if (!lines.empty())
        player.send(Protocol::S_CHAT_MSG, lines);
    // Comes after the latest lines have been sent, and also when there were none.
    player.server.neighbours().resume(player);
}

void speak(Player& player, const Value& request)
{
    // Checked before the channels part, so that private lines are covered too.
    const std::string text = chats::checked(request["msg"]);
    const int channel = request["chinnal"].toInt();
    // Private lines need a receiver and take their own way; they never reach chats::say below.
    if (channel == chats::Private)
        return privateTalks::say(player, request["to"].toText(), text);
    // The number comes from the client, so any channel but these two is refused.
    require(channel == chats::World || channel == chats::Legion, "not_possible");
    if (channel == chats::Legion)
        player.server.alliances().own(player);
    // The speaker is the player's own uid, not something the request could name.
    chats::say(player.server, chats::line(player.server, player.uid, channel, text));
}

// Rooms.

void getRooms(Player& player, const Value&)
{
    player.send(Protocol::S_CHATROOM_DATA, Value::object({{"chatRoomList", rooms::list(player)}}));
}

/// There is one page.
void getRoomLines(Player& player, const Value& request)
{
    // Requests for later pages get no answer.
    if (request["page"].toInt() == 0)
        rooms::sendLines(player);
}

void createRoom(Player& player, const Value& request) { rooms::create(player, request["name"].toText(), request["members"]); }

void inviteToRoom(Player& player, const Value& request) { rooms::invite(player, request["uid"].toText(), request["members"]); }

void speakInRoom(Player& player, const Value& request)
{
    rooms::say(player, request["uid"].toText(), chats::checked(request["info"]));
}

void expelFromRoom(Player& player, const Value& request)
{
    // Expels one person for each request: only the first of the members is read.
    rooms::expel(player, request["uid"].toText(), request["members"][0].toText());
}

void leaveRoom(Player& player, const Value& request) { rooms::leave(player, request["uid"].toText()); }
void dismissRoom(Player& player, const Value& request) { rooms::dismiss(player, request["uid"].toText()); }

} // namespace

void chatHandlers(HandlerTable& table)
{
    table.atLogin(&sendLines);
    table.on(Protocol::C_CHAT_SPEAK, &speak);
    table.on(Protocol::C_CHATROOM_DATA, &getRooms);
    table.on(Protocol::C_CHATROOM_HISTORY_MSG, &getRoomLines);
    table.on(Protocol::C_CREATE_CHATROOM, &createRoom);
    table.on(Protocol::C_CHATROOM_INVITE, &inviteToRoom);
    table.on(Protocol::C_SEND_CHATROOM_MSG, &speakInRoom);
    table.on(Protocol::C_CHATROOM_KICKOUT, &expelFromRoom);
    table.on(Protocol::C_CHATROOM_QUIT, &leaveRoom);
    table.on(Protocol::C_CHATROOM_DISMISS, &dismissRoom);
}

} // namespace server
