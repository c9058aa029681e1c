/*
 * A form that switches accounts by e-mail and password. The submit button starts the request and
 * stays locked until the answer comes; on success the game is reset, and the status is reported in
 * either case.
 */
#include "client/game/login/SwitchToHalvrekScreen.h"

#include "client/game/Game.h"
#include "client/game/login/AccountAlerts.h"
#include "client/game/login/AccountManager.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(SwitchToHalvrekScreen, "switchToHalvrekScreen")

SwitchToHalvrekScreen::SwitchToHalvrekScreen() { setTitle($("切换账号")); }

void SwitchToHalvrekScreen::assetsLoaded()
{
    addHead("请输入已绑定的邮箱来切换账号");
    email_ = addInput("Email:", "Input your email", Kind::Email, ReturnKey::Next);
    password_ = addInput("Password:", "Input password", Kind::Password, ReturnKey::Next);
    okBtn_ = addSubmit("OK", {this, &SwitchToHalvrekScreen::switchAccount});
}

void SwitchToHalvrekScreen::switchAccount()
{
    // Keeps a second tap from sending another request while the first is under way.
    okBtn_->setTouchable(false);
    // The callback holds its own reference to the button instead of `this`, so it doesn't depend
    // on the screen's members.
    AccountManager::getInstance().switchAccount(email_->text(), password_->text(), "",
                                                [button = okBtn_](const std::string& status) {
                                                    button->setTouchable(true);
                                                    if (status == AccountAlerts::SUCCESS)
                                                        Game::instance->resetGame();
                                                    AccountAlerts::switching(status);
                                                });
}

} // namespace game
