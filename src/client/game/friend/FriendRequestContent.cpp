/*
 * Shows the requests for friendship with ticks, and two buttons that answer all ticked ones
 * together. The rows come from FriendManager's requestList, which is requested if it is null. Both
 * the reply and a list already there end in showRequests.
 */
#include "client/game/friend/FriendRequestContent.h"

#include "client/Manager/FriendManager.h"
#include "client/baseUI/TickList.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/PlayerRow.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/Dates.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"

namespace game {
namespace {

// Passed on to progressRequest as the type of the answer.
enum Answer { REFUSE = 0, ACCEPT = 1 };

Ref<DisplayObject> makeRow(const Value& request)
{
    const auto time = DisplayUtil::createLabel(Dates::dateTime(request["atime"].toNumber()), {.size = 16, .color = ink::QUIET});
    return playerRow::createTicked(request, TextField::escape($("申请成为您的好友")), time);
}

} // namespace

void FriendRequestContent::initialize()
{
    // Rows are identified by "name" here, so that is what answer gets back for the ticked ones.
    list_ = addNew<TickList>("name", height_, &makeRow);
    list_->setActions({{$("Refuse"), DisplayUtil::BUTTON_RED, [this] { answer(REFUSE); }},
                       {$("批准"), DisplayUtil::BUTTON_BLUE, [this] { answer(ACCEPT); }}});
    list_->setEmptyNote($("暂无申请"));
    list_->setBarStays(true);
    Conn::onReply(Protocol::S_REQUEST_LIST, this, &FriendRequestContent::showRequests);
    const Value& requests = SceneManager::getInstance().friendManager->requestList;
    // An empty list isn't requested again: only null means that there is nothing to show yet.
    if (requests.isNull())
        SendMessage::sendGetFriendRequestList();
    else
        showRequests();
}

void FriendRequestContent::showRequests()
{
    const Value& requests = SceneManager::getInstance().friendManager->requestList;
    list_->setRows(requests.isList() ? requests : Value::list());
}

void FriendRequestContent::answer(int type)
{
    // One message carries all the chosen names with the same answer. With none chosen nothing is
    // sent.
    if (const Value names = list_->takeChosen(); !names.empty())
        SendMessage::progressRequest(names, type);
}

} // namespace game
