#pragma once

#include "client/game/map/UI/BaseMapPanel.h"

namespace game {

/// Free land: a place to camp, or to move the base to.
class EmptyPointUI : public BaseMapPanel {
public:
    using BaseMapPanel::BaseMapPanel;

protected:
    void initBg(int h) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void occupy();
    void teleport();
};

} // namespace game
