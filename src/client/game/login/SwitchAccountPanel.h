#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// Asks which kind of account to switch to.
class SwitchAccountPanel : public BasePop {
public:
    SwitchAccountPanel() : BasePop(332) {}

protected:
    void initUI() override;

private:
    void addChoice(double y, const char* label, const char* icon, void (SwitchAccountPanel::*chosen)());
    void byEmail();
    void byFacebook();
};

} // namespace game
