#pragma once

#include "client/game/map/UI/BossPanel.h"

namespace game {

/// A zombie horde, which one player beats alone: level by level.
class NormalBossPointUI : public BossPanel {
public:
    using BossPanel::BossPanel;

protected:
    Look look() const override;
    void attack() override;
    void showDetails(const Value& details) override;

private:
    bool canAttack_ = false; ///< the horde below it is beaten
};

} // namespace game
