#pragma once

#include "client/baseUI/WidePop.h"

namespace game {

class Icon;

/// The reward for staying online: a secret until the time is over.
class OnlineRewardPop : public WidePop {
public:
    OnlineRewardPop();

protected:
    void initUI() override;

private:
    void refresh();
    void showTime();
    void press();

    Ref<Label> tip_, time_;
    Ref<Icon> icon_;
    Ref<Button> button_;
};

} // namespace game
