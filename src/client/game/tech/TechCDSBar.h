#pragma once

#include "client/queue/JobBar.h"

namespace game {

/// The research that runs in the laboratory. The alliance may help.
class TechCDSBar : public JobBar {
public:
    using JobBar::JobBar;

protected:
    std::string title() const override;
    bool canAskForHelp() const override;
    void cancel() override;
    void speedUp() override;
};

} // namespace game
