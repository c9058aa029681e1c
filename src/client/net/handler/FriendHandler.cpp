/*
 * Maintains the four player lists in FriendManager: requests, friends, blocked players and chat
 * partners. The list messages share one pattern, in which a full "list" replaces what is held,
 * then "add" and "del" change it, and afterwards the managers or views that depend on it are told.
 * The helpers work on the held lists in place and find players by username through placeOf.
 */
#include "client/net/handler/FriendHandler.h"

#include <algorithm>

#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "protocol/Chat.h"

namespace game {
namespace {

constexpr int kFirstNotice = 32, kNotices = 3;

/// Place of a player in a list; past its end when he isn't there.
std::size_t placeOf(const Value& list, const Value& username, const char* key)
{
    std::size_t place = 0;
    while (place < list.size() && !list[place][key].equals(username))
        ++place;
    return place;
}

// Replaces the whole list. Without "list" in the message the held one stays, so the later steps
// work as increments.
void take(Value& list, const Value& data)
{
    if (data["list"].isList())
        list = data["list"];
}

// Creates the list if none is held yet. A caller that must not start a list early has to check for
// that first, as requestListHandler does.
void add(Value& list, const Value& entry)
{
    if (!entry.isObject())
        return;
    if (!list.isList())
        list = Value::list();
    list.push(entry);
}

// Looks each name up afresh, because a removal shifts the places of the entries behind it. The key
// is a parameter since requests store the player under "name".
void remove(Value& list, const Value& usernames, const char* key = "username")
{
    for (const Value& username : usernames.items())
        list.removeAt(placeOf(list, username, key));
}

// Moves one entry to the front and keeps the order of the rest.
void pin(Value& list, const Value& username)
{
    const std::size_t place = placeOf(list, username, "username");
    if (place >= list.size())
        return;
    auto& entries = list.mutableItems();
    // With A, B, C, D and place 2, the range up to C is rotated so that C leads: C, A, B, D. Place
    // 0 leaves the order as it is.
    std::rotate(entries.begin(), entries.begin() + place, entries.begin() + place + 1);
}

} // namespace

FriendHandler::FriendHandler()
{
    listen(Protocol::S_REQUEST_LIST, &FriendHandler::requestListHandler);
    listen(Protocol::S_FRIEND_LIST, &FriendHandler::friendListHandler);
    listen(Protocol::S_BLACK_LIST, &FriendHandler::blackListHandler);
    listen(Protocol::S_CHATPLAYER_LIST, &FriendHandler::chatPlayerListHandler);
    listen(Protocol::S_TOP_CHAT, &FriendHandler::topChatHandler);
    listen(Protocol::S_TOP_FRIEND, &FriendHandler::topFriendHandler);
    listen(Protocol::S_FRIENDREQUEST_NOTICE, &FriendHandler::noticeHandler);
}

void FriendHandler::requestListHandler(const Value& message)
{
    const Value& data = message["data"];
    Value& requests = _sceneManager.friendManager->requestList;
    take(requests, data);
    if (requests.isList()) // one that comes before the list will be in it
        add(requests, data["add"]);
    remove(requests, data["del"], "name");
    _sceneManager.friendManager->updateFriendNum();
}

void FriendHandler::friendListHandler(const Value& message)
{
    const Value& data = message["data"];
    Value& friends = _sceneManager.friendManager->friendList;
    take(friends, data);
    // Here "add" is a list of entries, while the other list messages carry a single entry under
    // that key.
    for (const Value& entry : data["add"].items())
        add(friends, entry);
    remove(friends, data["del"]);
    _sceneManager.friendManager->dispatchFriendsChangedEvent();

    const Value& update = data["update"];
    // The two checks cover a message without an update and an update for a player who isn't in the
    // list.
    if (Value known = friends[placeOf(friends, update["username"], "username")]; update.isObject() && known.isObject()) {
        known.set("chatroom", update["chatroom"]);
        known.set("isonline", update["isonline"]);
    }
}

void FriendHandler::blackListHandler(const Value& message)
{
    const Value& data = message["data"];
    Value& blocked = _sceneManager.friendManager->blackList;
    take(blocked, data);
    add(blocked, data["add"]);
    remove(blocked, data["del"]);
    // Both chat managers are called after the list has changed, so they drop lines by its new
    // state.
    _sceneManager.chatManager->dropBlocked();
    _sceneManager.chatRoomManager->dropBlocked();
}

void FriendHandler::chatPlayerListHandler(const Value& message)
{
    const Value& data = message["data"];
    Value& partners = _sceneManager.friendManager->chatPlayerList;
    take(partners, data);
    add(partners, data["add"]);
    // Marks the talks with these partners as read. It has to come before updateFriendNum, which
    // refreshes the count.
    for (const Value& username : data["update"].items())
        if (Value partner = partners[placeOf(partners, username, "username")]; partner.isObject())
            partner.set("read", 1);
    remove(partners, data["del"]);
    _sceneManager.friendManager->updateFriendNum();
}

void FriendHandler::topChatHandler(const Value& message)
{
    pin(_sceneManager.friendManager->chatPlayerList, message["data"]["username"]);
}

void FriendHandler::topFriendHandler(const Value& message)
{
    pin(_sceneManager.friendManager->friendList, message["data"]["username"]);
}

void FriendHandler::noticeHandler(const Value& message)
{
    const int type = message["data"]["type"].toInt();
    // Types 1 to 3 map to rows 32 to 34, for example 2 to 32 + 2 - 1 = 33. Other types show
    // nothing.
    if (type >= 1 && type <= kNotices)
        FloatNotice::show(FloatNoticeData::ofRow(kFirstNotice + type - 1, {}, {message["data"]["role"]}));
}

} // namespace game
