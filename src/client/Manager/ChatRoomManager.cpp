/*
 * Keeps the player's chat rooms and, apart from them, the recent lines of each room, both by room
 * uid. Lines may therefore come before their room is known, and quitting a room has to clear both
 * maps. A reset drops only the lines; the rooms go when another player logs in. Server lines, own
 * lines and notices all end in store, which trims the list and sends the event.
 */
#include "client/Manager/ChatRoomManager.h"

#include <algorithm>

#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/game/chat/ChatChannel.h"
#include "client/net/Conn.h"
#include "protocol/Chat.h"

namespace game {

ChatRoomManager::ChatRoomManager()
{
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this, [this](Event&) { rooms_.clear(); });
}

void ChatRoomManager::updateRommData(const Value& room)
{
    const std::string uid = room["uid"].toText();
    if (uid.empty())
        return;
    // A reference into the map: a known room is updated in place, so whoever holds its Ref sees
    // the new values, and a new one is filled through the same path.
    Ref<ChatRoomData>& data = rooms_[uid];
    if (!data)
        data = make<ChatRoomData>();
    data->uid = uid;
    data->name = room["crname"].toText();
    // The server counts seconds: 5 becomes 5000.
    data->createTime = room["ctime"].toNumber() * 1000;
    data->owner = room["master"].toText();
    data->ownerIcon = room["icon"].toInt();
    data->members = room["members"].isList() ? room["members"] : Value::list();
    for (Value member : data->members.items())
        if (member.isObject())
            member.set("uid", uid);
    dispatchWith(CHATROOM_DATA_CHANGED_EVENT, data);
}

Ref<ChatRoomData> ChatRoomManager::getRoomData(const std::string& uid) const
{
    const auto found = rooms_.find(uid);
    return found != rooms_.end() ? found->second : nullptr;
}

std::vector<Ref<ChatRoomData>> ChatRoomManager::getRoomDatas() const
{
    std::vector<Ref<ChatRoomData>> all;
    for (const auto& [uid, room] : rooms_)
        all.push_back(room);
    return all;
}

void ChatRoomManager::keepRooms(const Value& uids)
{
    const auto& kept = uids.items();
    // Walks a copy, since quitChatRoom erases from rooms_ and would break an iterator over it. The
    // copy's Ref also keeps room->uid alive, which is passed by reference and read again after the
    // erase. An empty list of uids drops all rooms.
    for (const Ref<ChatRoomData>& room : getRoomDatas())
        if (std::ranges::none_of(kept, [&](const Value& uid) { return uid.equals(room->uid); }))
            quitChatRoom(room->uid);
}

void ChatRoomManager::quitChatRoom(const std::string& uid)
{
    rooms_.erase(uid);
    clearChatRoomMsg(uid);
    // Comes last, so that listeners find neither the room nor its lines.
    dispatchWith(CHATROOM_DATA_CHANGED_EVENT);
}

const ChatItemVO::Lines& ChatRoomManager::getContents(const std::string& uid) const
{
    // Lets an unknown room return a reference without gaining an entry in the map.
    static const ChatItemVO::Lines none;
    const auto found = contentDict_.find(uid);
    return found != contentDict_.end() ? found->second : none;
}

void ChatRoomManager::addContents(const std::string& uid, const Value& lines)
{
    store(uid, ChatItemVO::read(lines, getContents(uid).empty()));
}

void ChatRoomManager::addMyMsg(const std::string& uid, const Value& line) { store(uid, {ChatItemVO::of(line)}); }

void ChatRoomManager::store(const std::string& uid, const ChatItemVO::Lines& lines)
{
    // Nothing to store means no entry for the room and no event.
    if (lines.empty())
        return;
    ChatItemVO::Lines& held = contentDict_[uid];
    for (const Ref<ChatItemVO>& line : lines) {
        line->chatRoomUid = uid;
        // Trimmed before each line is added: a list of 50 drops to 30 and then holds 31. It never
        // exceeds 50, even when many lines come at once, but the event still carries the whole
        // batch.
        if (held.size() >= MAX_CHAT_ITEM)
            held.erase(held.begin(), held.begin() + DEL_CHAT_NUM);
        held.push_back(line);
    }
    dispatchWith(RECEIVE_NEW_CHAT, ChatItemVO::announced(lines));
}

// Sends no event, unlike the method of the same name in ChatManager.
void ChatRoomManager::dropBlocked()
{
    for (auto& [uid, lines] : contentDict_)
        ChatItemVO::dropBlocked(lines);
}

// Built in the form of a server line so that it takes the same way in; the time is therefore a
// thousandth of what TimeSync::now() gives.
void ChatRoomManager::addChatroomNotice(const std::string& uid, const std::string& text)
{
    addContents(uid, Value::list({Value::object({
                         {"sender", ""},
                         {"chinnal", ChatChannel::CHAT_ROOM},
                         {"time", TimeSync::now() * 0.001},
                         {"msg", text},
                     })}));
}

void ChatRoomManager::requestChatroomHistoryMsg(int page) { Conn::send(Protocol::C_CHATROOM_HISTORY_MSG, {{"page", page}}); }

} // namespace game
