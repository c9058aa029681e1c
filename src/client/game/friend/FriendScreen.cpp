/*
 * Runs three tabs on a single TickList, with type_ deciding which list of FriendManager is shown,
 * how its rows look and what the buttons do. changeTab switches all of this and requests a list
 * that is still null. Replies and the manager's events don't bring rows here themselves: they call
 * the show methods, which read the manager again. The header's button leads to adding friends and
 * carries the number of requests.
 */
#include "client/game/friend/FriendScreen.h"

#include <algorithm>

#include "client/Manager/FriendManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/baseUI/TickList.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/PlayerRow.h"
#include "client/game/datas/UIType.h"
#include "client/game/friend/FriendPop.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Chat.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Text.h"
#include "runtime/display/TextField.h"

namespace game {

SCREEN(FriendScreen, "frendScreen")

namespace {

// A tab's index is added to this to get its type, so the types must follow each other in the order
// of the tabs: talks, friends, blocked.
constexpr int kFirstType = UIType::FRIEND_CHAT;

// A message of 29 characters stays whole; one of 45 becomes its first 30 and "...".
std::string preview(const std::string& message)
{
    constexpr std::size_t kLength = 30;
    return text::length(message) < kLength ? message : text::sub(message, 0, kLength) + "...";
}

// Only a read value of 1 gives the quiet colour; any other value counts as unread here.
std::string lastMessage(const Value& partner)
{
    constexpr std::uint32_t kRead = 0xC8AD90, kUnread = 0x00FF00;
    return TextField::colored(preview(partner["msg"].toText()), partner["read"].equals(1) ? kRead : kUnread);
}

// Talks and friends each get a star that sends its own message for pinning. A blocked player gets
// nullptr in place of the star.
Ref<DisplayObject> makeRow(int type, const Value& entry)
{
    const auto star = [&entry](void (*pin)(const Value&)) { return playerRow::createStar(entry["username"], pin); };
    if (type == UIType::FRIEND_CHAT)
        return playerRow::createTicked(entry, lastMessage(entry), star([](const Value& who) { SendMessage::sendTopChat(who); }));
    return playerRow::createTicked(entry, playerRow::onlineState(entry),
                                   type == UIType::FRIEND_LIST ? star([](const Value& who) { SendMessage::sendTopPlayer(who); })
                                                               : nullptr);
}

} // namespace

FriendScreen::FriendScreen() : BaseScreen(AssetsTagInXml::NUL), type_(kFirstType) {}

// Creates requests_, which showRequests uses without a check, so the header must exist before
// assetsLoaded runs.
Ref<Header> FriendScreen::createHeaderFactory()
{
    auto header = BaseScreen::createHeaderFactory();
    const auto add = MapUIUtils::createButtonBySkinLink(
        "mail/add_up", "mail/add_down", {this, [this](Event&) { dispatchWith("showAddFriend"); }}, nullptr, {}, "common");
    add->setName("addFriend");
    requests_ = add->addNew<NotifierNum>();
    // Lines up the badge's right edge with the button's, 4 above its top.
    requests_->moveTo(add->width() - requests_->width(), -4);
    header->setRightItems({add});
    return header;
}

void FriendScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<ScreenTabs>(std::vector<std::string>{$("聊天"), $("Friend"), $("黑名单")},
                               [this](int index) { changeTab(kFirstType + index); });
    // The lambda reads type_ when a row is made, not when the list is, so one list serves all
    // three tabs.
    list_ = addNew<TickList>("username", h() - ScreenTabs::HEIGHT, [this](const Value& entry) { return makeRow(type_, entry); });
    list_->setY(ScreenTabs::HEIGHT);
    FriendManager& friends = *_sceneManager.friendManager;
    setActions();
    showUnread();
    showRequests();
    showEntries();

    // Whichever of these lists arrives, the open tab is drawn again from its own list.
    for (const int head : {Protocol::S_FRIEND_LIST, Protocol::S_BLACK_LIST, Protocol::S_TOP_CHAT, Protocol::S_TOP_FRIEND})
        Conn::onReply(head, this, &FriendScreen::showEntries);
    // A new list of talks also changes the badge, so it goes through showUnread, which redraws the
    // rows too.
    Conn::onReply(Protocol::S_CHATPLAYER_LIST, this, &FriendScreen::showUnread);
    Conn::onReply(Protocol::S_REQUEST_LIST, this, &FriendScreen::showRequests);
    friends.on(FriendManager::UPDATE_CHAT_MSG, this, &FriendScreen::showUnread);
    if (friends.requestList.isNull())
        SendMessage::sendGetFriendRequestList();
}

// The result can be null as long as the list hasn't been loaded; changeTab relies on that to know
// when to ask.
const Value& FriendScreen::entries() const
{
    const FriendManager& friends = *_sceneManager.friendManager;
    return type_ == UIType::FRIEND_CHAT   ? friends.chatPlayerList
           : type_ == UIType::FRIEND_LIST ? friends.friendList
                                          : friends.blackList;
}

// The order matters: the choice and the rows of the old tab go first, then type_ changes, and only
// then are actions and rows set, as both depend on it.
void FriendScreen::changeTab(int type)
{
    list_->cancel();
    // Keeps the old tab's rows from standing under the new tab while a reply is awaited.
    list_->setRows({});
    type_ = type;
    setActions();
    if (!entries().isNull())
        return showEntries();
    if (type == UIType::FRIEND_CHAT)
        SendMessage::sendGetChatPlayerList();
    else if (type == UIType::FRIEND_LIST)
        SendMessage::sendFriendList();
    else
        SendMessage::sendGetBlackList();
}

void FriendScreen::setActions()
{
    // Makes a button's handler from a send function. With forgets the names are taken out of the
    // choice, as those rows are to be deleted; otherwise the choice is only read. An empty choice
    // sends nothing.
    const auto act = [this](void (*send)(const Value& names), bool forgets) {
        return [this, send, forgets] {
            const Value names = forgets ? list_->takeChosen() : list_->chosen();
            if (!names.empty())
                send(names);
        };
    };
    // The three functions share one signature, so the tab only has to pick the pointer.
    const auto remove = type_ == UIType::FRIEND_CHAT   ? &SendMessage::sendDeleteChatPlayerList
                        : type_ == UIType::FRIEND_LIST ? &SendMessage::sendDeleteFriend
                                                       : &SendMessage::sendDeleteBlack;
    std::vector<TickList::Action> actions{{$("delete"), DisplayUtil::BUTTON_RED, act(remove, true)}};
    if (type_ == UIType::FRIEND_CHAT)
        actions.push_back({$("标记已读"), DisplayUtil::BUTTON_BLUE, act(&SendMessage::sendMarkChat, false)});
    list_->setActions(actions);
    list_->setEmptyNote(type_ == UIType::FRIEND_CHAT   ? $("暂无聊天")
                        : type_ == UIType::FRIEND_LIST ? $("暂无好友")
                                                       : $("暂无黑名单"));
    // Cleared explicitly, since the list is shared and would keep the handler of the tab before.
    if (type_ == UIType::BLACK_LIST)
        list_->setTapped(nullptr);
    else
        list_->setTapped([this](const Value& entry) { tapped(entry); });
}

void FriendScreen::showEntries() { list_->setRows(entries()); }

// The badge of the first tab counts talks whose read is 0, whichever tab is open: 0, 1, 0 gives 2.
// The rows are drawn again afterwards, because their colour depends on read.
void FriendScreen::showUnread()
{
    const auto& partners = _sceneManager.friendManager->chatPlayerList.items();
    tabs_->setBadge(0, static_cast<int>(std::count_if(partners.begin(), partners.end(),
                                                      [](const Value& partner) { return partner["read"].equals(0); })));
    showEntries();
}

void FriendScreen::showRequests() { requests_->setNum(static_cast<int>(_sceneManager.friendManager->requestList.size())); }

// A friend opens the pop-up of actions, a talk goes straight to the chat. Blocked players don't
// get here, as setActions gives their rows no handler.
void FriendScreen::tapped(const Value& entry) const
{
    if (type_ == UIType::FRIEND_LIST)
        PopUpManager::addPopUp(make<FriendPop>(entry));
    else
        _sceneManager.friendManager->openChatScreen(Value::object({{"toRole", entry["username"]}, {"role", entry["role"]}}));
}

} // namespace game
