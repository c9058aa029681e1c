#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace rt {
class TextField;
}

namespace game {

/// The reward for staying online: counts down, then moves until it is collected.
class OnlineRewardBtn : public AnimatedBtn {
public:
    OnlineRewardBtn();

protected:
    void made() override;
    void trigger() override;

private:
    void showTime();
    void refresh();

    Ref<Container> countdown_;
    Ref<TextField> time_;
};

} // namespace game
