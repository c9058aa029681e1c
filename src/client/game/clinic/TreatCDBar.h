#pragma once

#include "client/queue/JobBar.h"

namespace game {

/// The repair that runs. The alliance may help.
class TreatCDBar : public JobBar {
public:
    /// Only while one runs.
    TreatCDBar();

protected:
    bool canAskForHelp() const override;
    void cancel() override;
    void speedUp() override;
};

} // namespace game
