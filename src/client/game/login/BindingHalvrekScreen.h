#pragma once

#include "client/game/login/AccountForm.h"

namespace game {

/// Binds the game to an e-mail address and a password.
class BindingHalvrekScreen : public AccountForm {
public:
    BindingHalvrekScreen();

protected:
    void assetsLoaded() override;

private:
    void bind();
    void bound(const std::string& status);

    Ref<TextInput> email_, emailAgain_, password_, passwordAgain_;
    Ref<Button> bindBtn_;
};

} // namespace game
