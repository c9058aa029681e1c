/*
 * Holds the talk with one friend. Once the assets are there it builds the strip and the column,
 * shows the lines the ChatManager already holds, then listens for new ones and requests the chat
 * list. What is typed goes first to the manager and then to the server. Leaving the stage clears
 * the manager's private lines, so they don't turn up in the next talk.
 */
#include "client/game/chat/PrivateChatScreen.h"

#include "client/Manager/ChatManager.h"
#include "client/Manager/FriendManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatChannel.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Chat.h"

namespace game {

SCREEN(PrivateChatScreen, "privateChatScreen")

void PrivateChatScreen::assetsLoaded()
{
    setTitle($("私聊"));
    const auto strip = make<TitleBar>(item["role"].toText());
    const auto close =
        MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &PrivateChatScreen::forgetTalk}, nullptr);
    close->setName("forget");
    addButton(*strip, close);
    // Creates the column that append() needs, so it comes before the listener and the request.
    createTalk(strip);
    _sceneManager.chatManager->on(ChatManager::RECEIVE_PRIVATE_NEW_CHAT, this,
                                  [this](Event& event) { append(linesOf(event), true); });
    SendMessage::sendGetPrivateChatList(item["toRole"]);
}

void PrivateChatScreen::showStored() { append(_sceneManager.chatManager->contents[ChatChannel::PRIVATE], true); }

void PrivateChatScreen::leftStage()
{
    TalkScreen::leftStage();
    _sceneManager.chatManager->clearPrivateContent();
}

bool PrivateChatScreen::speak(const std::string& text)
{
    const FriendManager& friends = *_sceneManager.friendManager;
    const std::string partner = item["toRole"].toText();
    // While there is no friend list to look him up in, the partner isn't refused and the text goes
    // out.
    if (friends.friendList.isList() && !friends.isFriend(partner)) {
        Alerts::tell($("对方已经不是你的好友"));
        return false;
    }
    _sceneManager.chatManager->addPrivateMsg(ChatItemVO::mine(ChatChannel::PRIVATE, text, partner));
    Conn::send(Protocol::C_CHAT_SPEAK, {{"chinnal", ChatChannel::PRIVATE}, {"msg", text}, {"to", partner}});
    return true;
}

void PrivateChatScreen::forgetTalk()
{
    SendMessage::sendDeleteChatPlayerList(Value::list({item["toRole"]}));
    onBackButton();
}

} // namespace game
