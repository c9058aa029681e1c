#pragma once

#include "client/game/map/UI/BossPanel.h"

namespace game {

class LabelBar;

/// An elite boss, which only a rally of allies can bring down.
class BossPointUI : public BossPanel {
public:
    using BossPanel::BossPanel;

protected:
    void initCustomUI() override;
    Look look() const override;
    void attack() override;
    void showDetails(const Value& details) override;

private:
    void onRallyChecked(const Value& answer);

    Ref<LabelBar> hpPrg_;
};

} // namespace game
