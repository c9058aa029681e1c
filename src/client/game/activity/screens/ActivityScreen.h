#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// All events that run or come back soon.
class ActivityScreen : public BaseScreen {
public:
    ActivityScreen();

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    /// Personal ones first, the hardest on top. The HUD shows them in the same order.
    void sortProducts();
    void showTimes();
    void openEvent();

    Ref<List> list_;
};

} // namespace game
