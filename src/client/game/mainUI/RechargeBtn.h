#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class Label;
}

namespace game {

/// Shows the player's premium currency and opens the store.
class RechargeBtn : public Button {
public:
    static constexpr int MAIN_UI = 1;
    static constexpr int SUB_UI = 2; ///< in the headers of screens

    explicit RechargeBtn(int type);

protected:
    void made() override;
    void trigger() override;

private:
    void onChange();

    int type_;
    Ref<Label> oil_;
};

} // namespace game
