#pragma once

#include "client/Using.h"
#include "client/game/city/HitHelper.h"
#include "runtime/display/Container.h"

namespace game {

/// The board in the town that leads to the game's help page.
class HelpInfo : public Container {
public:
    HelpInfo();

    /// In the board's own coordinates.
    bool hitTester(int x, int y) const { return hitHelp_.hitTest(x, y); }

protected:
    void made() override;

private:
    HitHelper hitHelp_;
};

} // namespace game
