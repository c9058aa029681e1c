#include "client/game/chat/ChatPanelFriend.h"

#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/chat/PictureRow.h"
#include "client/game/chat/PlayerRow.h"
#include "client/game/friend/FriendPop.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Chat.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class AddFriendScreen;
class BlackListScreen;

namespace {

constexpr double kWidth = 640;

/// A known one leads back where it first did.
void openServing(const ScreenClass& cls)
{
    SceneManager::getInstance().navManager->showServingScreen(cls, Game::instance->navigator->activeScreenID(), {});
}

Ref<DisplayObject> makeRow(const Value& entry)
{
    const auto state = DisplayUtil::createLabel("");
    state->setMarkup(playerRow::onlineState(entry));
    return playerRow::create(playerRow::portrait(entry["icon"].toInt()), entry["role"].toText(), state,
                             playerRow::createStar(entry["username"], [](const Value& who) { SendMessage::sendTopPlayer(who); }));
}

} // namespace

void ChatPanelFriend::made()
{
    Container::made();
    const auto adding = addNew<PictureRow>("addFriend", $("添加好友"), [] { openServing(screen<AddFriendScreen>()); });
    requests_ = adding->addNew<NotifierNum>();
    requests_->moveTo(kWidth - requests_->width() - 24, (PictureRow::HEIGHT - requests_->height()) / 2);
    addNew<PictureRow>("blackList", $("黑名单"), [] { openServing(screen<BlackListScreen>()); })->setY(PictureRow::HEIGHT);
    const auto title = addNew<TitleBar>($("好友列表"));
    title->setY(2 * PictureRow::HEIGHT);
    const double top = title->y() + title->height();
    list_ = addNew<List>();
    list_->setDataProvider(Value::list());
    list_->setY(top);
    list_->resize(kWidth, height_ - top);
    list_->setRowContent(&makeRow);
    DisplayUtil::onRowTapped(*list_, [](const Value& entry) { PopUpManager::addPopUp(make<FriendPop>(entry)); });
    empty_ = add(DisplayUtil::createEmptyNote($("您还没有任何好友"), top + 40));
    showFriends();
    showRequests();
    SceneManager::getInstance().friendManager->on(FriendManager::FRIENDS_REQUEST_CHANGED_EVENT, this,
                                                  &ChatPanelFriend::showRequests);
    Conn::onReply(Protocol::S_FRIEND_LIST, this, &ChatPanelFriend::showFriends);
    Conn::onReply(Protocol::S_TOP_FRIEND, this, &ChatPanelFriend::showFriends);
}

void ChatPanelFriend::showFriends()
{
    const Value& friends = SceneManager::getInstance().friendManager->friendList;
    empty_->setVisible(friends.empty());
    list_->dataProvider()->setRows(friends.isList() ? friends : Value::list());
    list_->dataProvider()->updateAll();
}

void ChatPanelFriend::showRequests()
{
    requests_->setNum(static_cast<int>(SceneManager::getInstance().friendManager->requestList.size()));
}

} // namespace game
