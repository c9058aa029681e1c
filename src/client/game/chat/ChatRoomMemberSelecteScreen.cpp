/*
 * Lets the player tick friends and either creates a chat room with them or invites them to an
 * existing one. `open` passes the mode and the room as properties, and `assetsLoaded` builds the
 * page from them. The choice is kept as a `selected` flag in the friend entries: the rows and
 * `selectAll` write it, `chosen` collects it and `evaluate` turns it into the state of the button.
 * `send` disables the button, and what comes back from the server either closes the screen or
 * enables it again.
 */
#include "client/game/chat/ChatRoomMemberSelecteScreen.h"

#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/ChatRoomMemberListItem.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TextInput.h"

namespace game {

SCREEN(ChatRoomMemberSelecteScreen, "chatRoomMemberSelecteScreen")

namespace {

constexpr double kWidth = 640, kBar = 90, kGap = 10, kInput = 56;

} // namespace

void ChatRoomMemberSelecteScreen::open(const Ref<ChatRoomData>& room)
{
    // The mode follows from the room alone: a null one makes `isCreate` true.
    SceneManager::getInstance().navManager->showScreen(screen<ChatRoomMemberSelecteScreen>(), {},
                                                       Value::object({{"isCreate", !room}, {"chatRoomData", room}}));
}

// Has to run before `assetsLoaded`, which chooses the title, the name block and the button text by
// these two.
void ChatRoomMemberSelecteScreen::applyProperties(const Value& properties)
{
    isCreate = properties["isCreate"].toFlag();
    chatRoomData = properties["chatRoomData"].native<ChatRoomData>();
}

void ChatRoomMemberSelecteScreen::assetsLoaded()
{
    // An invitation needs a room, as `send` reads its uid. Without one nothing is built and no
    // listener is added.
    if (!isCreate && !chatRoomData)
        return;
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle(isCreate ? $("创建聊天室") : $("邀请成员"));
    const auto intro = add(DisplayUtil::createLabel($("你可以邀请你的好友进入聊天室，与大家一起聊天"), {.x = (kWidth - 540) / 2,
                                                                                                        .y = kGap,
                                                                                                        .size = type::MEDIUM,
                                                                                                        .color = ink::QUIET,
                                                                                                        .align = Align::Center,
                                                                                                        .wordWrap = true,
                                                                                                        .width = 540}));
    // From here `y` runs down the page: each block starts where the one above ended.
    double y = intro->y() + intro->height() + kGap;
    if (isCreate)
        y = createNameBlock(y);
    const auto title = addNew<TitleBar>($("好友列表"));
    title->setY(y);
    y += title->height();
    // The list gets what is left above the bottom bar: with `y` at 200 that is `h()` - 90 - 200.
    createList(y, h() - kBar - y);
    createBar(h() - kBar);

    // Room data from the server closes the screen. An error tip gives back the button that `send`
    // disabled, so the player can try again.
    Conn::onReply(Protocol::S_CHATROOM_DATA, this, [this](Event&) { onBackButton(); });
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, [this](Event&) { button_->setEnabled(true); });
    FriendManager& friends = *_sceneManager.friendManager;
    friends.on(FriendManager::FRIENDS_CHANGED_EVENT, this, [this](Event&) { showFriends(false); });
    _sceneManager.chatRoomManager->on(ChatRoomManager::CHATROOM_DATA_CHANGED_EVENT, this,
                                      [this](Event&) { button_->setEnabled(true); });
    // A null list hasn't been fetched yet. The listener for FRIENDS_CHANGED_EVENT is added before
    // the request, so it is ready when the friends come.
    if (friends.friendList.isNull())
        SendMessage::sendFriendList();
    else
        showFriends(true);
}

// Returns where the next block begins. With `y` = 100 and a title 40 high, the input starts at 150
// and the result is 150 + 56 + 10 = 216.
double ChatRoomMemberSelecteScreen::createNameBlock(double y)
{
    const auto title = addNew<TitleBar>($("聊天室名称"));
    title->setY(y);
    y += title->height() + kGap;
    MapUIUtils::createImage("createRoom", this, AssetsTagInXml::CHAT)->moveTo(30, y - 2);
    name_ = addNew<TextInput>();
    name_->setName("roomName");
    name_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    name_->resize(500, kInput);
    name_->moveTo(110, y);
    name_->setPrompt($("输入聊天室名称"));
    name_->setMaxChars(100);
    // The leading caret excludes what follows, so a name can't hold tabs or line breaks.
    name_->setRestrict("^\t\n\r");
    name_->on("change", this, &ChatRoomMemberSelecteScreen::evaluate);
    return y + kInput + kGap;
}

void ChatRoomMemberSelecteScreen::createList(double y, double height)
{
    list_ = addNew<List>();
    // An empty provider from the start lets `selectAll` and `chosen` read rows before any friends
    // have come.
    list_->setDataProvider(Value::list());
    list_->setY(y);
    list_->resize(kWidth, height);
    list_->setSelectable(false);
    // A room that doesn't exist yet has no uid, so the rows get an empty one, just as in
    // `canCome`.
    list_->setRowContent(
        [this](const Value& entry) { return make<ChatRoomMemberListItem>(entry, chatRoomData ? chatRoomData->uid : ""); });
    list_->on(ChatRoomMemberListItem::MEMBER_SELECTED_EVENT, this, &ChatRoomMemberSelecteScreen::evaluate);
    empty_ = add(DisplayUtil::createEmptyNote($("无任何好友，请添加其他玩家为好友"), y + 40));
}

void ChatRoomMemberSelecteScreen::createBar(double y)
{
    const auto bar = addNew<NineSlice>(LoadTexture::getTexture("down-black"), Component::DOWN_BLACK_RECT);
    bar->resize(kWidth, kBar);
    bar->setY(y);
    all_ = addNew<Check>();
    all_->setName("all");
    all_->addStyleName(Component::CUSTOM_CHECK);
    all_->resize(60, 60);
    all_->moveTo(15, y + 15);
    all_->on("change", this, &ChatRoomMemberSelecteScreen::selectAll);
    button_ =
        DisplayUtil::createBtn1(isCreate ? $("创建聊天室") : $("邀请进入聊天室"), this,
                                {this, &ChatRoomMemberSelecteScreen::send}, {.x = (kWidth - 280) / 2, .y = y + 15, .width = 280});
    button_->setName("send");
    button_->setEnabled(false);
}

// The same test by which a row locks itself, so "all" doesn't tick a friend whose box is disabled.
bool ChatRoomMemberSelecteScreen::canCome(const Value& entry) const
{
    return FriendManager::canJoinChatRoom(chatRoomData ? chatRoomData->uid : "", entry);
}

// The first call clears ticks left in the friend list by an earlier visit. Later calls only give
// the flag to entries that lack it: if one friend is ticked and another is added, the first stays
// ticked and the new one starts at false.
void ChatRoomMemberSelecteScreen::showFriends(bool first)
{
    const Value& friends = _sceneManager.friendManager->friendList;
    for (Value entry : friends.items())
        if (first || !entry.has("selected"))
            entry.set("selected", false);
    empty_->setVisible(friends.empty());
    // Anything that isn't a list, such as null, is shown as no rows.
    list_->dataProvider()->setRows(friends.isList() ? friends : Value::list());
}

void ChatRoomMemberSelecteScreen::selectAll()
{
    for (Value entry : list_->dataProvider()->rows().items())
        entry.set("selected", all_->selected() && canCome(entry));
    // The flags were changed behind the rows, so they have to be told to redraw. They set their
    // boxes quietly, which is why `evaluate` is called by hand.
    list_->dataProvider()->updateAll();
    evaluate();
}

/// The user names.
Value ChatRoomMemberSelecteScreen::chosen() const
{
    // Reads the entries and not the check boxes, so the result doesn't depend on which rows are on
    // display.
    Value names = Value::list();
    for (const Value& entry : list_->dataProvider()->rows().items())
        if (entry["selected"].toFlag())
            names.push(entry["username"]);
    return names;
}

// `name_` is null for an invitation, where one ticked friend is enough. A new room needs a name
// too: two friends and an empty name leave the button disabled.
void ChatRoomMemberSelecteScreen::evaluate() { button_->setEnabled(!chosen().empty() && (!name_ || !name_->text().empty())); }

// `name_` exists only when creating, and `chatRoomData` is sure to be set only when inviting, so
// each branch must keep to its own. Disabling the button prevents a second request while the first
// is under way.
void ChatRoomMemberSelecteScreen::send()
{
    if (isCreate)
        Conn::send(Protocol::C_CREATE_CHATROOM, {{"members", chosen()}, {"name", name_->text()}});
    else
        Conn::send(Protocol::C_CHATROOM_INVITE, {{"members", chosen()}, {"uid", chatRoomData->uid}});
    button_->setEnabled(false);
}

} // namespace game
