/*
 * Fills pop-ups with actions for one player of a list. Each initUI sets the title through
 * PlayerPop and then calls addAction once per button, so the order of the calls is the order on
 * the screen.
 */
#include "client/game/friend/FriendPop.h"

#include "client/Manager/FriendManager.h"
#include "client/Manager/MailManager.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/utils/CloseThen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

void PlayerPop::initUI() { setTitle(entry_["role"].toText()); }

// The counter sets the place: buttons start at topHeight + 10, + 82, + 154 and so on, 12 apart as
// each is 60 high. The action is wrapped in closeThen, so a caller needn't close the pop-up.
void PlayerPop::addAction(const char* label, int color, std::function<void()> act)
{
    constexpr double kX = 145, kWidth = 260, kHeight = 60, kStep = 72;
    DisplayUtil::createBtn1(
        $(label), this, closeThen(this, std::move(act)),
        {.type = color, .x = kX, .y = topHeight + 10 + kStep * actions_++, .width = kWidth, .height = kHeight});
}

void PlayerPop::addMail()
{
    addAction("Send Mail", DisplayUtil::BUTTON_BLUE,
              [role = entry_["role"].toText()] { SceneManager::getInstance().mailManager->openWriteMailWindow(role); });
}

void FriendPop::initUI()
{
    PlayerPop::initUI();
    // The lambdas capture copies, so they don't rely on the pop-up's own entry_.
    const Value name = entry_["username"], role = entry_["role"];
    addAction("私聊", DisplayUtil::BUTTON_BLUE, [name, role] {
        SceneManager::getInstance().friendManager->openChatScreen(Value::object({{"toRole", name}, {"role", role}}));
    });
    addAction("加入黑名单", DisplayUtil::BUTTON_BLUE, [name] { SendMessage::sendAddBlack(name); });
    addMail();
    // Deleting takes a list of names, even for one friend; blocking takes the bare name.
    addAction("delete", DisplayUtil::BUTTON_BLUE, [name] { SendMessage::sendDeleteFriend(Value::list({name})); });
}

void BlackListPop::initUI()
{
    PlayerPop::initUI();
    addMail();
    addAction("delete", DisplayUtil::BUTTON_RED,
              [name = entry_["username"]] { SendMessage::sendDeleteBlack(Value::list({name})); });
}

} // namespace game
