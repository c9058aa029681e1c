#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class ProgressBar;
class TextField;
} // namespace rt

namespace game {

/// The player's stamina on the HUD.
class HealthBtn : public Button {
public:
    HealthBtn();

protected:
    void made() override;

private:
    void updateProgressBar();

    Ref<ProgressBar> bar_;
    Ref<TextField> label_;
};

} // namespace game
