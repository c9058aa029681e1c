#include "client/game/chat/ChatMemberManagerScreen.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatRoomMemberSelecteScreen.h"
#include "client/game/chat/ChatRoomPopup.h"
#include "client/game/chat/PlayerRow.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(ChatMemberManagerScreen, "chatMemberManagerScreen")

namespace {

constexpr double kWidth = 640, kTop = 84, kBar = 90, kButton = 195, kButtonHeight = 60;

void manage(const Value& member)
{
    const auto line = make<ChatItemVO>();
    line->sender = member["role"].toText();
    line->senderusername = member["username"].toText();
    line->chatRoomUid = member["uid"].toText();
    PopUpManager::addPopUp(make<ChatRoomPopup>(line));
}

Ref<DisplayObject> makeRow(const Value& member)
{
    Ref<Button> button;
    if (member["username"].toText() != RoleData::userName) {
        button = DisplayUtil::createBtn1($("管理"), nullptr, {}, {.width = 150, .height = 54, .size = 20});
        button->onTriggered(button.get(), [member](Event&) { manage(member); });
    }
    return playerRow::create(playerRow::portrait(member["sicon"].toInt()), member["role"].toText(), nullptr, button);
}

} // namespace

void ChatMemberManagerScreen::open(const Ref<ChatRoomData>& room)
{
    SceneManager::getInstance().navManager->showScreen(screen<ChatMemberManagerScreen>(), {},
                                                       Value::object({{"chatRoomData", room}}));
}

void ChatMemberManagerScreen::assetsLoaded()
{
    if (!chatRoomData)
        return;
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("成员"));
    const auto invite = DisplayUtil::createBtn1($("邀请成员"), nullptr,
                                                {this, [this](Event&) { ChatRoomMemberSelecteScreen::open(chatRoomData); }},
                                                {.x = 12, .y = 12, .width = 215, .height = kButtonHeight});
    add(invite);
    list_ = addNew<List>();
    list_->setDataProvider(Value::list());
    list_->setY(kTop);
    list_->resize(kWidth, h() - kTop - kBar);
    list_->setSelectable(false);
    list_->setRowContent(&makeRow);
    createBar(h() - kBar);
    Conn::onReply(Protocol::S_CHATROOM_QUIT, this, &ChatMemberManagerScreen::takeQuit);
    _sceneManager.chatRoomManager->on(ChatRoomManager::CHATROOM_DATA_CHANGED_EVENT, this, &ChatMemberManagerScreen::showMembers);
    showMembers();
}

void ChatMemberManagerScreen::createBar(double y)
{
    const auto bar = addNew<NineSlice>(LoadTexture::getTexture("down-black"), Component::DOWN_BLACK_RECT);
    bar->resize(kWidth, kBar);
    bar->setY(y);
    const auto place = [&](const char* label, double middle, const char* question, int head) {
        DisplayUtil::createBtn1($(label), this, {this, [this, question, head](Event&) { ask(question, head); }},
                                {.type = DisplayUtil::BUTTON_RED,
                                 .x = middle - kButton / 2,
                                 .y = y + (kBar - kButtonHeight) / 2,
                                 .width = kButton,
                                 .height = kButtonHeight,
                                 .size = 20});
    };
    const bool owns = chatRoomData->owner == RoleData::roleName;
    if (owns)
        place("解散聊天室", kWidth / 4, "你确定要解散聊天室吗？", Protocol::C_CHATROOM_DISMISS);
    place("退出聊天室", owns ? kWidth * 3 / 4 : kWidth / 2, "您确定要退出聊天室吗？", Protocol::C_CHATROOM_QUIT);
}

void ChatMemberManagerScreen::ask(const char* question, int head) const
{
    Alerts::ask(
        $(question),
        [head, uid = chatRoomData->uid] {
            Conn::send(head, {{"uid", uid}});
        },
        {}, Alerts::NOTICE);
}

void ChatMemberManagerScreen::showMembers()
{
    list_->dataProvider()->setRows(chatRoomData->members);
    list_->dataProvider()->updateAll();
}

void ChatMemberManagerScreen::takeQuit(const Value& data)
{
    if (data["uid"].equals(chatRoomData->uid) && data["member"].equals(RoleData::userName))
        _sceneManager.navManager->destoryNav();
}

} // namespace game
