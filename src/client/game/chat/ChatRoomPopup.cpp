/*
 * Fills a panel with a column of actions on one member of a chat room. `initCustomUI` decides
 * which apply, and `addAction` stacks them from the top in the order of the calls. Each action
 * closes the panel before it runs.
 */
#include "client/game/chat/ChatRoomPopup.h"

#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/CloseThen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"

namespace game {

// The height asked for is ignored.
void ChatRoomPopup::initBg(int) { BasePanel::initBg(409); }
void ChatRoomPopup::initTitle(const std::string&) { BasePanel::initTitle(chatvo->sender); }

void ChatRoomPopup::initCustomUI()
{
    FriendManager& friends = *SceneManager::getInstance().friendManager;
    // Copies for the handlers, which mustn't depend on the closed panel.
    const std::string name = chatvo->senderusername, role = chatvo->sender, uid = chatvo->chatRoomUid;
    const Ref<ChatRoomData> room = SceneManager::getInstance().chatRoomManager->getRoomData(uid);
    // The manager may not know the room; then nobody is offered the kick.
    if (room && room->owner == RoleData::roleName)
        addAction("踢出", [name, uid] {
            Conn::send(Protocol::C_CHATROOM_KICKOUT, {{"members", Value::list({name})}, {"uid", uid}});
        });
    if (friends.isFriend(name))
        addAction("私聊", [&friends, name, role] { friends.openChatScreen(Value::object({{"toRole", name}, {"role", role}})); });
    else
        addAction("加为好友", [name] { SendMessage::sendAddFriend(Value::list({name})); });
    addAction("加入黑名单", [name] { SendMessage::sendAddBlack(name); });
}

void ChatRoomPopup::addAction(const char* label, std::function<void()> act)
{
    constexpr double kTop = 112, kStep = 88, kWidth = 260, kHeight = 60;
    // The counter sets the place: buttons start at 112, 200 and 288, and the third ends at 348. A
    // fourth would end at 436, beyond the panel's 409.
    DisplayUtil::createBtn1(
        $(label), this, closeThen(this, std::move(act)),
        {.x = (_bg->width() - kWidth) / 2, .y = kTop + kStep * actions_++, .width = kWidth, .height = kHeight});
}

} // namespace game
