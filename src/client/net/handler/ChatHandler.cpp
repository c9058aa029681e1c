/*
 * Routes chat messages to the managers that hold them: channel lines and private talks to
 * ChatManager, rooms to ChatRoomManager, and the last message and unread state of a partner to
 * FriendManager. Player data names the rooms first, which leads to a request for their details;
 * chatroomDataHandler then stores each room that comes. Room events compare the names in the
 * message with the player's own to tell whether he is the one affected or whether the room just
 * gets a notice.
 */
#include "client/net/handler/ChatHandler.h"

#include <algorithm>

#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"

namespace game {

// A declaration is enough, as the panel serves just as the type argument that gives its screen
// name.
class ChatPanel;

namespace {

constexpr int kInvitedNotice = 35;
// The largest group whose members each get a notice of their own on joining a room.
constexpr std::size_t kNamedOnJoining = 5;

// Compares one field of each member with a name. The key differs by message:
// chatroomKickoutHandler matches "username" and chatroomInviteHandler matches "role". An empty
// list gives false.
bool holds(const Value& members, const char* key, const std::string& name)
{
    const auto& all = members.items();
    return std::any_of(all.begin(), all.end(), [&](const Value& member) { return member[key].toText() == name; });
}

} // namespace

ChatHandler::ChatHandler()
{
    share(Protocol::S_PLAYER_DATA, &ChatHandler::takeRooms);
    listen(Protocol::S_CHAT_MSG, &ChatHandler::chatHandler);
    listen(Protocol::S_SHARE_BATTLE_LOG, &ChatHandler::shareBattleLogHandler);
    listen(Protocol::S_SHARE_POSITION, &ChatHandler::sharePositionHandler);
    listen(Protocol::S_PRIVATE_CHAT, &ChatHandler::privateChatHandler);
    listen(Protocol::S_ADDFRIEND_SUCCESS, &ChatHandler::addFriendSuccessHandler);
    listen(Protocol::S_CHATROOM_DATA, &ChatHandler::chatroomDataHandler);
    listen(Protocol::S_RECEIVE_CHATROOM_MSG, &ChatHandler::chatroomMsgHandler);
    listen(Protocol::S_CHATROOM_DISMISS, &ChatHandler::chatroomDismissHandler);
    listen(Protocol::S_CHATROOM_KICKOUT, &ChatHandler::chatroomKickoutHandler);
    listen(Protocol::S_CHATROOM_QUIT, &ChatHandler::chatroomQuitHandler);
    listen(Protocol::S_CHATROOM_INVITE, &ChatHandler::chatroomInviteHandler);
}

// Hands the room list over before the request goes out, so the manager already has the rooms when
// their details arrive. With an empty entry no request is sent.
void ChatHandler::takeRooms(const Value& data)
{
    if (data["chatroom"].isList())
        _sceneManager.chatRoomManager->keepRooms(data["chatroom"]);
    if (!data["chatroom"].empty())
        Conn::send(Protocol::C_CHATROOM_DATA, Value::object());
}

// Channels and private talks.

void ChatHandler::chatHandler(const Value& message)
{
    if (message["data"].isList())
        _sceneManager.chatManager->addContents(message["data"]);
}

void ChatHandler::shareBattleLogHandler(const Value& message)
{
    // addContents takes a list, so the single shared log is wrapped in one; the second argument
    // sets the kind of chat item.
    _sceneManager.chatManager->addContents(Value::list({message["data"]}), ChatItemVO::SHARE_BATTLE_LOG);
}

void ChatHandler::sharePositionHandler(const Value& message)
{
    _sceneManager.chatManager->addContents(Value::list({message["data"]}), ChatItemVO::SHARE_POSITION);
}

// "Chatlist" is a batch of lines and goes straight into the content, while "Chatnew" is one new
// line that is added just when its sender's talk is open. The friend count is refreshed at the end
// in either case, after the read state and last message have been dealt with.
void ChatHandler::privateChatHandler(const Value& message)
{
    const Value& data = message["data"];
    FriendManager& friends = *_sceneManager.friendManager;
    if (data["Chatlist"].isList())
        _sceneManager.chatManager->addPrivateContent(data["Chatlist"]);
    if (const Value& line = data["Chatnew"]; line.isObject()) {
        if (friends.isChatWithSender(line)) {
            _sceneManager.chatManager->addPrivateContent(Value::list({line}));
            SendMessage::sendMarkChat(Value::list({line["senderusername"]})); // or it would be new again at the next login
        }
        // Runs whether or not the talk is open, so the partner's latest line is current even when
        // the content was left alone.
        friends.updateLastMsg(Value::list({line}));
    }
    friends.updateFriendNum();
}

void ChatHandler::addFriendSuccessHandler(const Value&) { Alerts::tell($("发送好友消息成功")); }

// Chat rooms.

void ChatHandler::chatroomDataHandler(const Value& message)
{
    for (const Value& room : message["data"]["chatRoomList"].items())
        _sceneManager.chatRoomManager->updateRommData(room);
}

void ChatHandler::chatroomMsgHandler(const Value& message)
{
    const Value& data = message["data"];
    _sceneManager.chatRoomManager->addContents(data["uid"].toText(), data["info"]);
}

void ChatHandler::chatroomDismissHandler(const Value& message)
{
    _sceneManager.chatRoomManager->quitChatRoom(message["data"]["uid"].toText());
    // Game::instance can be null, so it is tested before its navigator is used. The panel is
    // closed after the room is gone and before the alert shows.
    if (Game::instance && Game::instance->navigator->hasScreen(screen<ChatPanel>().NAME))
        _sceneManager.navManager->destoryNav();
    Alerts::tell($("你所在的聊天室已解散!"), Alerts::NOTICE);
}

// If the player is among those removed, he leaves the room without a notice in it; otherwise the
// room is told who was removed. The empty check guards the access to the first member.
void ChatHandler::chatroomKickoutHandler(const Value& message)
{
    const std::string uid = message["data"]["uid"].toText();
    const Value& gone = message["data"]["members"];
    if (holds(gone, "username", RoleData::userName))
        _sceneManager.chatRoomManager->quitChatRoom(uid);
    else if (!gone.empty())
        _sceneManager.chatRoomManager->addChatroomNotice(uid, $("{0}被踢出聊天室", gone[0]["role"]));
}

void ChatHandler::chatroomQuitHandler(const Value& message)
{
    const std::string uid = message["data"]["uid"].toText(), role = message["data"]["role"].toText();
    ChatRoomManager& rooms = *_sceneManager.chatRoomManager;
    if (role == RoleData::roleName)
        return rooms.quitChatRoom(uid);
    // A room that isn't held has no place for a notice. The owner's own departure is passed over
    // too, so just ordinary members are reported.
    if (const Ref<ChatRoomData> room = rooms.getRoomData(uid); room && room->owner != role)
        rooms.addChatroomNotice(uid, $("{0}退出聊天室", role));
}

// Small groups are announced one by one and larger ones in a single line: five members give five
// notices, six give one that names the first and the number 6. The float notice for the player
// himself is checked apart from this, so it shows even when the room isn't held yet.
void ChatHandler::chatroomInviteHandler(const Value& message)
{
    const std::string uid = message["data"]["uid"].toText();
    const Value& joined = message["data"]["members"];
    ChatRoomManager& rooms = *_sceneManager.chatRoomManager;
    if (rooms.getRoomData(uid) && joined.size() > kNamedOnJoining)
        rooms.addChatroomNotice(uid, $("{0}...等{1}人加入聊天室", joined[0]["role"], joined.size()));
    else if (rooms.getRoomData(uid))
        for (const Value& member : joined.items())
            rooms.addChatroomNotice(uid, $("{0}加入聊天室", member["role"]));
    if (holds(joined, "role", RoleData::roleName))
        FloatNotice::show(FloatNoticeData::ofRow(kInvitedNotice, LoadTexture::getTexture("bugle")));
}

} // namespace game
