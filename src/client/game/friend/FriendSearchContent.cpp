/*
 * Finds players by name and asks the ticked ones to be friends. createInput lays out the prompt,
 * field and button and tells initialize how much height is left for the list. search only sends
 * the text; the rows arrive later through the reply to S_SEARCH_LIST, and ask works on those that
 * are ticked.
 */
#include "client/game/friend/FriendSearchContent.h"

#include <algorithm>

#include "client/Manager/FriendManager.h"
#include "client/baseUI/TickList.h"
#include "client/core/SceneManager.h"
#include "client/game/chat/PlayerRow.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

constexpr double kEdge = 15, kInput = 400, kInputHeight = 57, kBarHeight = 75;

} // namespace

void FriendSearchContent::initialize()
{
    // Has to come first, since both the height and the position of the list depend on it.
    const double top = createInput();
    list_ = addNew<TickList>(
        "username", height_ - top, [](const Value& entry) { return playerRow::createTicked(entry); }, kBarHeight);
    list_->setY(top);
    list_->setRemembers(true);
    list_->setActions({{$("申请好友"), DisplayUtil::BUTTON_BLUE, [this] { ask(); }}}, false);
    Conn::onReply(Protocol::S_SEARCH_LIST, this, [this](Event& event) { list_->setRows(event.data); });
}

/// Returns where the list begins.
double FriendSearchContent::createInput()
{
    const auto prompt = add(DisplayUtil::createLabel(
        $("输入想添加好友的玩家名称"), {.x = kEdge, .y = 12, .color = ink::TEXT, .wordWrap = true, .width = 640 - 2 * kEdge}));
    // The prompt may wrap, so the field is placed by its measured height, not at a fixed y.
    const double y = prompt->y() + prompt->height() + 10;
    input_ = addNew<TextInput>();
    input_->setName("search");
    input_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    input_->resize(kInput, kInputHeight);
    input_->moveTo(kEdge, y);
    input_->setRestrict("^\t\n\r");
    input_->on("enter", this, &FriendSearchContent::search);
    // The button fills the rest of the row: it starts at 430 and is 195 wide, so it ends at 625
    // and leaves the edge of 15.
    DisplayUtil::createBtn1($("查找玩家"), this, {this, &FriendSearchContent::search},
                            {.x = kInput + 2 * kEdge, .y = y, .width = 640 - kInput - 3 * kEdge, .height = kInputHeight});
    return y + kInputHeight + 14;
}

// Reached both by the enter event and by the button.
void FriendSearchContent::search()
{
    input_->clearFocus();
    SendMessage::sendSearchPlayer(input_->text());
}

void FriendSearchContent::ask()
{
    const auto& names = list_->chosen().items();
    if (names.empty())
        return;
    const FriendManager& friends = *SceneManager::getInstance().friendManager;
    // One blocked player among the chosen stops the whole request. The ticks stay, so the choice
    // can be changed.
    if (std::any_of(names.begin(), names.end(), [&](const Value& name) { return friends.isBlocked(name.toText()); }))
        return Alerts::tell($("申请好友中有存在于名单中的玩家，请移除黑名单后再试"));
    SendMessage::sendAddFriend(list_->chosen());
    // Cancelled only after sending, because the names are read from the choice.
    list_->cancel();
}

} // namespace game
