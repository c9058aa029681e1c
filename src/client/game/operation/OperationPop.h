#pragma once

#include <array>

#include "client/baseUI/WidePop.h"
#include "client/game/operation/core/OperationPanel.h"

namespace game {

/// Rewards for milestones, and one for each day with VIP.
class OperationPop : public WidePop {
public:
    OperationPop();

protected:
    void initUI() override;
    void onDispose() override;

private:
    void showTab(int index);

    std::array<Ref<OperationPanel>, 3> panels_; ///< in the order of the tabs
    Ref<Container> area_;
};

} // namespace game
