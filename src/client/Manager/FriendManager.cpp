/*
 * Answers questions about the friend, block, request and talk lists, and opens the windows for
 * them. A new line passes through updateLastMsg, which marks the talk as read if it is on screen,
 * and newsCount adds the unread talks to the requests. That number is worked out anew at each
 * call, so the events only tell listeners to ask again.
 */
#include "client/Manager/FriendManager.h"

#include <algorithm>

#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"

namespace game {

class AddFriendScreen;
class FriendScreen;
class PrivateChatScreen;

void FriendManager::openFriendWindow()
{
    _sceneManager.navManager->initNavigator({
        {screen<FriendScreen>(), true, {{"complete", NavManager::closeNav}, {"showAddFriend", screen<AddFriendScreen>()}}},
        {screen<AddFriendScreen>(), false, {{"complete", screen<FriendScreen>()}}},
    });
}

void FriendManager::openChatScreen(const Value& item)
{
    // The screen that is active now is the one to return to. `item` becomes a property of the chat
    // screen, where isChatWithSender looks up the partner.
    _sceneManager.navManager->showServingScreen(screen<PrivateChatScreen>(), Game::instance->navigator->activeScreenID(),
                                                Value::object({{"item", item}}));
}

static bool holds(const Value& list, const std::string& username)
{
    const auto& entries = list.items();
    return std::any_of(entries.begin(), entries.end(),
                       [&](const Value& entry) { return entry["username"].toText() == username; });
}

bool FriendManager::isFriend(const std::string& username) const { return holds(friendList, username); }
bool FriendManager::isBlocked(const std::string& username) const { return holds(blackList, username); }

bool FriendManager::isChatWithSender(const Value& line) const
{
    const Ref<Navigator> navigator = Game::instance ? Game::instance->navigator : nullptr;
    // Only the active screen counts: a talk lying under another screen is not being read.
    if (!navigator || navigator->activeScreenID() != screen<PrivateChatScreen>().NAME)
        return false;
    const ScreenItem* talk = navigator->getScreen(screen<PrivateChatScreen>().NAME);
    return talk && talk->properties["item"]["toRole"].equals(line["senderusername"]);
}

bool FriendManager::canJoinChatRoom(const std::string& roomUid, const Value& friendEntry)
{
    const auto& rooms = friendEntry["chatroom"].items();
    // A friend at the limit is refused whatever the room; below it, only a room that he is already
    // in is refused.
    return rooms.size() < ChatRoomManager::MAX_CHAT_ROOM_NUM &&
           std::none_of(rooms.begin(), rooms.end(), [&](const Value& uid) { return uid.toText() == roomUid; });
}

void FriendManager::updateLastMsg(const Value& lines)
{
    // Without a list of partners there is nothing to mark, and no event goes out.
    if (!chatPlayerList.isList())
        return;
    const Value& line = lines[0];
    const auto& partners = chatPlayerList.items();
    const auto found = std::find_if(partners.begin(), partners.end(),
                                    [&](const Value& partner) { return partner["username"].equals(line["senderusername"]); });
    if (found != partners.end()) {
        Value partner = *found;
        partner.set("msg", line["msg"]);
        // 1 keeps the talk out of newsCount, 0 makes it count as unread.
        partner.set("read", isChatWithSender(line) ? 1 : 0);
    }
    // Also sent when the sender isn't among the partners.
    dispatchWith(UPDATE_CHAT_MSG);
}

void FriendManager::updateFriendNum() { sendRequestChangedEvent(); }

int FriendManager::newsCount() const
{
    const auto& partners = chatPlayerList.items();
    // Counts talks, not lines: a partner with five unread lines adds 1. Two such talks and three
    // requests make 5.
    const auto unread =
        std::count_if(partners.begin(), partners.end(), [](const Value& partner) { return partner["read"].equals(0); });
    return static_cast<int>(unread) + static_cast<int>(requestList.size());
}

} // namespace game
