#pragma once

#include "client/baseUI/BasePanel.h"

namespace game {

/// Explains what the troops eat.
class ResourceInfo : public BasePanel {
protected:
    void initBg(int) override { BasePanel::initBg(328); }
    void initTitle(const std::string& title) override;
    void initCustomUI() override;
};

} // namespace game
