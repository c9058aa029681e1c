#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class TextField;
}

namespace game {

/// The player's power on the HUD.
class PropertyBtn : public Button {
public:
    PropertyBtn();

protected:
    void made() override;

private:
    void showPower();
    void setNum(double num);

    Ref<TextField> label_;
};

} // namespace game
