#pragma once

#include "client/queue/JobBar.h"

namespace game {

/// What the vehicle plant makes. Giving it up closes the window.
class BulletCDSBar : public JobBar {
public:
    using JobBar::JobBar;

protected:
    void cancel() override;
    void speedUp() override { openSpeedUpScreen({}); }
};

/// The traps that are made.
class WallCDSBar : public JobBar {
public:
    using JobBar::JobBar;

protected:
    void cancel() override;
    void speedUp() override { openSpeedUpScreen({}); }
};

} // namespace game
