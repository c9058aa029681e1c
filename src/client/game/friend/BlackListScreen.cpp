/*
 * Lists the blocked players from FriendManager and opens a pop-up for the one that is tapped. The
 * list comes from the manager's copy, which is requested only if it is null; a reply leads to the
 * same showPlayers as a copy already there.
 */
#include "client/game/friend/BlackListScreen.h"

#include "client/Manager/FriendManager.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/PlayerRow.h"
#include "client/game/friend/FriendPop.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(BlackListScreen, "blackListScreen")

BlackListScreen::BlackListScreen() : BaseScreen(AssetsTagInXml::CHAT) { setTitle($("黑名单")); }

void BlackListScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    // showPlayers replaces the rows of this provider, so it has to be set before the first call.
    list_->setDataProvider(Value::list());
    list_->resize(640, h());
    list_->setRowContent(
        [](const Value& entry) { return playerRow::create(playerRow::portrait(entry["icon"].toInt()), entry["role"].toText()); });
    DisplayUtil::onRowTapped(*list_, [](const Value& entry) { PopUpManager::addPopUp(make<BlackListPop>(entry)); });
    empty_ = add(DisplayUtil::createEmptyNote($("您的黑名单中没有任何玩家"), 60));
    Conn::onReply(Protocol::S_BLACK_LIST, this, &BlackListScreen::showPlayers);
    // Null leads to a request, while an empty list counts as an answer and is shown at once.
    if (_sceneManager.friendManager->blackList.isNull())
        SendMessage::sendGetBlackList();
    else
        showPlayers();
}

void BlackListScreen::showPlayers()
{
    const Value& blocked = _sceneManager.friendManager->blackList;
    empty_->setVisible(blocked.empty());
    // Anything but a list, such as null, becomes an empty list for the rows.
    list_->dataProvider()->setRows(blocked.isList() ? blocked : Value::list());
}

} // namespace game
