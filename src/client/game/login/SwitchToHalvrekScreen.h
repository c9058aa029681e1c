#pragma once

#include "client/game/login/AccountForm.h"

namespace game {

/// Switches to the game that is bound to an e-mail address.
class SwitchToHalvrekScreen : public AccountForm {
public:
    SwitchToHalvrekScreen();

protected:
    void assetsLoaded() override;

private:
    void switchAccount();

    Ref<TextInput> email_, password_;
    Ref<Button> okBtn_;
};

} // namespace game
