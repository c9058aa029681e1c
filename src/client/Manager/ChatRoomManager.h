#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/ChatItemVO.h"

namespace game {

/// A chat room that the player is in.
class ChatRoomData : public Object {
public:
    std::string uid;
    std::string name;
    double createTime = 0; ///< milliseconds
    std::string owner;     ///< name on display
    std::int32_t ownerIcon = 0;
    Value members = Value::list(); ///< each `username`, `role`, `sicon`, and `uid` of the room
};

/// The player's chat rooms and their recent lines.
class ChatRoomManager : public BaseManager {
public:
    static constexpr const char* RECEIVE_NEW_CHAT = "receiveNewChatData"; ///< `{msg: [ChatItemVO, ...]}`, of one room
    static constexpr const char* CHATROOM_DATA_CHANGED_EVENT = "chatroomDataChangedEvent"; ///< the room; null: one has gone

    static constexpr int MAX_CHAT_ROOM_NUM = 5;         ///< of a player
    static constexpr int CHATROOM_MEMBER_MAX_NUM = 100; ///< of a room
    static constexpr std::size_t MAX_CHAT_ITEM = 50;    ///< a room that holds them
    static constexpr std::size_t DEL_CHAT_NUM = 20;     ///< loses so many for the next one

    bool loginRequest = false; ///< the next history answers a login

    ChatRoomManager();
    /// The rooms themselves stay.
    void reset() override { contentDict_.clear(); }

    // Rooms
    /// Takes a room as the server sends it, known or new.
    void updateRommData(const Value& room);
    Ref<ChatRoomData> getRoomData(const std::string& uid) const; ///< or null
    std::vector<Ref<ChatRoomData>> getRoomDatas() const;
    int chatRoomNum() const { return static_cast<int>(rooms_.size()); }
    /// Forgets all others: the player may have lost them while he was cut off.
    void keepRooms(const Value& uids);
    /// Forgets a room and what was said there.
    void quitChatRoom(const std::string& uid);

    // Lines
    const ChatItemVO::Lines& getContents(const std::string& uid) const;
    /// Takes lines as the server sends them.
    void addContents(const std::string& uid, const Value& lines);
    /// What the player says, see `ChatItemVO::mine`, before it is sent.
    void addMyMsg(const std::string& uid, const Value& line);
    /// Says what happened in the room.
    void addChatroomNotice(const std::string& uid, const std::string& text);
    /// Somebody was blocked.
    void dropBlocked();
    void clearChatRoomMsg(const std::string& uid) { contentDict_.erase(uid); }
    /// The newest line that somebody spoke, or null.
    Ref<ChatItemVO> getLastContent(const std::string& uid) const { return ChatItemVO::lastSpoken(getContents(uid)); }
    void requestChatroomHistoryMsg(int page);

private:
    void store(const std::string& uid, const ChatItemVO::Lines& lines);

    std::map<std::string, Ref<ChatRoomData>> rooms_;
    std::map<std::string, ChatItemVO::Lines> contentDict_; ///< by room, known or not
};

} // namespace game
