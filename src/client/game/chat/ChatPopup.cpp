/*
 * Lays out what can be done with the sender of one chat line. `made` puts a header on top, then
 * six actions in two columns, and a Cancel button beneath them. The choice of actions and their
 * state is taken from the line and the friend list once, while the pop-up is built. `addAction`
 * turns a place number into a position and wraps the action with `closeThen`.
 */
#include "client/game/chat/ChatPopup.h"

#include "client/App.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/MailManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/chat/ChatScreen.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/CloseThen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTop = 62, kRow = 76, kIcon = 48, kButton = 236, kButtonHeight = 60, kEdge = 16;

} // namespace

void ChatPopup::made()
{
    Container::made();
    setScale(App::getScaleX());
    addNew<Quad>(kWidth, HEIGHT, 0x1B1512);
    MapUIUtils::createImage("tiao1", this)->setTouchable(false);
    add(DisplayUtil::createLabel(
        chatvo->sender,
        {.x = kEdge, .y = 20, .size = 24, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kWidth - 2 * kEdge}));

    FriendManager& friends = *SceneManager::getInstance().friendManager;
    // Copied into the handlers by value, because an action runs when the pop-up is already closed
    // and mustn't reach back into it.
    const std::string name = chatvo->senderusername, role = chatvo->sender;
    // Stays visible but disabled for a sender with no alliance, so the grid has no gap.
    addAction(
        0, "joinAlliance", "Join Alliance", [id = chatvo->allianceID] { SendMessage::sendJoinAlliance(id); },
        !chatvo->allianceID.empty());
    addAction(1, "viewPlayer", "View Player", [name, role] {
        MapUIManager::getInstance().showProfileByUserPostIDAndMailToName(name, role, screen<ChatScreen>());
    });
    addAction(2, "sendMail", "Send Mail", [role] { SceneManager::getInstance().mailManager->openWriteMailWindow(role); });
    addAction(3, "copy", "Copy", [text = chatvo->content] { Device::get().setClipboard([text] { return text; }); });
    // One place serves two actions: friends get a private chat, others a friend request.
    if (friends.isFriend(name))
        addAction(4, "privateChat", "私聊", [&friends, name, role] {
            friends.openChatScreen(Value::object({{"toRole", name}, {"role", role}}));
        });
    else
        addAction(4, "addFriend", "加为好友", [name] { SendMessage::sendAddFriend(Value::list({name})); });
    addAction(5, "blackList", "加入黑名单", [name] { SendMessage::sendAddBlack(name); });

    // Sits below the three rows: 62 + 3 * 76 + 4 = 294, and with a height of 60 it ends at 354,
    // within HEIGHT.
    DisplayUtil::createBtn1(
        $("Cancel"), this, {this, [this](Event&) { PopUpManager::removePopUp(this, true); }},
        {.type = DisplayUtil::BUTTON_RED, .x = (kWidth - 195) / 2, .y = kTop + 3 * kRow + 4, .height = kButtonHeight});
}

/// Two in a row. The pop-up ends before anything else happens.
void ChatPopup::addAction(int place, const std::string& icon, const char* label, std::function<void()> act, bool enabled)
{
    // The remainder gives the column and the integer division the row. Place 3 is column 1, row 1:
    // x = 16 + 320 = 336, y = 62 + 76 = 138.
    const double x = kEdge + place % 2 * (kWidth / 2), y = kTop + place / 2 * kRow;
    const auto image = MapUIUtils::createImage(icon, this, AssetsTagInXml::CHAT);
    image->scaleToWidth(kIcon);
    image->scaleToHeight(kIcon);
    image->moveTo(x, y + (kButtonHeight - kIcon) / 2);
    const auto button = DisplayUtil::createBtn1($(label), this, closeThen(this, std::move(act)),
                                                {.x = x + kIcon + 6, .y = y, .width = kButton, .height = kButtonHeight});
    button->setEnabled(enabled);
}

} // namespace game
