#pragma once

#include "client/queue/JobBar.h"

namespace game {

/// What the workbench makes.
class EquipCDSBar : public JobBar {
public:
    /// Speeding it up leads back to the screen `backName`.
    explicit EquipCDSBar(std::string backName);

protected:
    std::string title() const override;
    void cancel() override;
    void speedUp() override { openSpeedUpScreen(backName_); }

private:
    std::string backName_;
};

} // namespace game
