#pragma once

#include <string>

#include "client/core/BaseManager.h"

namespace game {

/// Friends, requests, blocked players and the partners of private talks: lists of entries as the server sends them, null
/// until it has. All name the player `username`, requests `name`.
class FriendManager : public BaseManager {
public:
    static constexpr const char* FRIENDS_CHANGED_EVENT = "friendsChangedEvent";
    static constexpr const char* FRIENDS_REQUEST_CHANGED_EVENT = "friendsRequestChangedEvent"; ///< or unread talks
    static constexpr const char* UPDATE_CHAT_MSG = "update_chat_msg";                          ///< the last message of a partner

    Value friendList;
    Value requestList;
    Value blackList;
    Value chatPlayerList;

    void reset() override { friendList = requestList = blackList = chatPlayerList = Value(); }

    void openFriendWindow();
    /// A private talk. `item`: the partner's `toRole`, the user name, and `role`, the name on display.
    void openChatScreen(const Value& item);

    bool isFriend(const std::string& username) const;
    /// Whether the player wants to hear nothing of somebody.
    bool isBlocked(const std::string& username) const;
    /// Whether the talk with the sender of a line is open.
    bool isChatWithSender(const Value& line) const;
    /// Whether a friend has room for another chat room; with `roomUid`, whether he may join that one.
    static bool canJoinChatRoom(const std::string& roomUid, const Value& friendEntry);

    /// Takes the newest line, the first of a list, as the last message of its sender.
    void updateLastMsg(const Value& lines);
    /// Lets those who show `newsCount` count again.
    void updateFriendNum();
    /// Talks with unread lines, and requests.
    int newsCount() const;
    void dispatchFriendsChangedEvent() { dispatchWith(FRIENDS_CHANGED_EVENT); }
    void sendRequestChangedEvent() { dispatchWith(FRIENDS_REQUEST_CHANGED_EVENT); }
};

} // namespace game
