/*
 * Shows a form for an e-mail address and a password, each typed twice, and sends them off to be
 * bound to the account. `bind` checks the fields and makes the request. Its answer updates the
 * shared account data, then goes to `bound` if the screen still exists, and is told to the player
 * in either case.
 */
#include "client/game/login/BindingHalvrekScreen.h"

#include "client/App.h"
#include "client/game/login/AccountAlerts.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AccountManager.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(BindingHalvrekScreen, "bindingHalvrekScreen")

BindingHalvrekScreen::BindingHalvrekScreen() { setTitle($("Binding")); }

void BindingHalvrekScreen::assetsLoaded()
{
    addHead("绑定游戏后，可以在其他设备上登录");
    email_ = addInput("Email:", "Input your email", Kind::Email, ReturnKey::Next);
    emailAgain_ = addInput("Confirm Email:", "Input your email", Kind::Email, ReturnKey::Next);
    password_ = addInput("Password:", "Input password", Kind::Password, ReturnKey::Next);
    passwordAgain_ = addInput("Confirm Password:", "Input password", Kind::Password, ReturnKey::Done);
    bindBtn_ = addSubmit("绑定", {this, &BindingHalvrekScreen::bind});
}

void BindingHalvrekScreen::bind()
{
    const std::string email = email_->text();
    // The first fault found is the one told. The format check only wants an `@` and a dot
    // somewhere: `me@host` is refused for lack of a dot.
    const char* fault = email != emailAgain_->text()                                                   ? "email不一致"
                        : email.find('@') == std::string::npos || email.find('.') == std::string::npos ? "email格式不对"
                        : password_->text() != passwordAgain_->text()                                  ? "密码不一致"
                                                                                                       : nullptr;
    if (fault)
        return Alerts::tell($(fault));
    // Keeps a second tap from sending another request before `bound` enables the button again.
    bindBtn_->setTouchable(false);
    // The third argument is the Facebook id, left empty when binding by e-mail.
    AccountManager::getInstance().binding(email, password_->text(), "",
                                          [email, self = Weak<BindingHalvrekScreen>(this)](const std::string& status) {
                                              // Stored before `bound` leaves the screen, and even
                                              // if the screen is gone, because the binding has
                                              // been made all the same.
                                              if (status == AccountAlerts::SUCCESS)
                                                  App::accountData->bindingEmail = email;
                                              if (const Ref<BindingHalvrekScreen> screen = self.get())
                                                  screen->bound(status);
                                              AccountAlerts::binding(status);
                                          });
}

void BindingHalvrekScreen::bound(const std::string& status)
{
    // Done on failure too, so that the player can correct the fields and try again.
    bindBtn_->setTouchable(true);
    if (status == AccountAlerts::SUCCESS)
        onBackButton();
}

} // namespace game
