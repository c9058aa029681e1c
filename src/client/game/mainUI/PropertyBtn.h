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
    void setNum(double num);

protected:
    void made() override;

private:
    Ref<TextField> label_;
};

} // namespace game
