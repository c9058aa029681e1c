#pragma once

#include "client/baseUI/BasePanel.h"

namespace game {

/// Tells a player without VIP how to get at the VIP quests.
class VipAlert : public BasePanel {
protected:
    void initBg(int panelHeight) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void addButton(const char* key, double x, void (*open)());
};

} // namespace game
