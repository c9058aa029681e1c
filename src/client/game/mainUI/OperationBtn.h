#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// Rewards for milestones.
class OperationBtn : public IMainUIActivityButton {
protected:
    void made() override;
    void trigger() override;
};

} // namespace game
