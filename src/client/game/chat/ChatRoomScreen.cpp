/*
 * Shows the talk of one chat room and sends what the player says there. Stored lines and newly
 * received ones both pass through `takeLines`, which drops those of other rooms before it appends
 * the rest. The title is written from the manager's data and again whenever that data changes.
 */
#include "client/game/chat/ChatRoomScreen.h"

#include <algorithm>

#include "client/Manager/NavManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatChannel.h"
#include "client/game/chat/ChatMemberManagerScreen.h"
#include "client/game/chat/ChatRoomPopup.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Chat.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(ChatRoomScreen, "chatRoomScreen")

void ChatRoomScreen::open(const Ref<ChatRoomData>& room)
{
    SceneManager::getInstance().navManager->showScreen(screen<ChatRoomScreen>(), {}, Value::object({{"chatRoomData", room}}));
}

void ChatRoomScreen::assetsLoaded()
{
    // The listeners and `showStored` read the uid of the room, so without a room none of this may
    // be set up.
    if (!chatRoomData)
        return;
    setTitle($("聊天室"));
    // Made first, because `showTitle` writes to it and `createTalk` takes it over with its button
    // in place.
    strip_ = make<TitleBar>();
    showTitle();
    const auto members = MapUIUtils::createButtonBySkinLink(
        "memberBtn", "memberBtn", {this, [this](Event&) { ChatMemberManagerScreen::open(chatRoomData); }}, nullptr, {},
        AssetsTagInXml::CHAT);
    members->setName("members");
    addButton(*strip_, members);
    createTalk(strip_);

    ChatRoomManager& rooms = *_sceneManager.chatRoomManager;
    rooms.on(ChatRoomManager::RECEIVE_NEW_CHAT, this, [this](Event& event) { takeLines(linesOf(event), false); });
    rooms.on(ChatRoomManager::CHATROOM_DATA_CHANGED_EVENT, this, &ChatRoomScreen::showTitle);
}

void ChatRoomScreen::showStored() { takeLines(_sceneManager.chatRoomManager->getContents(chatRoomData->uid), true); }

// Asks the manager for the room by uid, as the object passed to `open` may be out of date. If the
// manager has none, the old title stays. The count is members over maximum, so three members show
// as "3/" and the limit.
void ChatRoomScreen::showTitle()
{
    const Ref<ChatRoomData> room = _sceneManager.chatRoomManager->getRoomData(chatRoomData->uid);
    if (room)
        strip_->setTitle(
            $("{0}的聊天室（{1}）", room->owner,
              std::to_string(room->members.size()) + "/" + std::to_string(ChatRoomManager::CHATROOM_MEMBER_MAX_NUM)));
}

void ChatRoomScreen::takeLines(const ChatItemVO::Lines& lines, bool first)
{
    ChatItemVO::Lines own;
    std::copy_if(lines.begin(), lines.end(), std::back_inserter(own), [this](const Ref<ChatItemVO>& line) {
        return line->channel == ChatChannel::CHAT_ROOM && line->chatRoomUid == chatRoomData->uid;
    });
    append(own, first);
}

bool ChatRoomScreen::speak(const std::string& text)
{
    // The player's own line is stored at once, without waiting for the server.
    _sceneManager.chatRoomManager->addMyMsg(chatRoomData->uid, ChatItemVO::mine(ChatChannel::CHAT_ROOM, text));
    Conn::send(Protocol::C_SEND_CHATROOM_MSG, {{"uid", chatRoomData->uid}, {"info", text}});
    return true;
}

void ChatRoomScreen::touched(const Ref<ChatItemVO>& line) { PopUpManager::addPopUp(make<ChatRoomPopup>(line)); }

} // namespace game
