#pragma once

#include <vector>

#include "client/baseUI/WidePop.h"
#include "client/game/daily/TargetData.h"

namespace game {

class BoxRewardItem;
class RouletteBoxGetAllBtn;

/// Three boxes that the daily draw has won: one is free, all cost fuel.
class BoxReward : public WidePop {
public:
    explicit BoxReward(const TargetData& target);

protected:
    void initUI() override;

private:
    void openOne();
    void openAll();
    void ask(bool useDiamond);
    void setResult(const Value& prizes);

    TargetData target;
    std::vector<Ref<BoxRewardItem>> items;
    Ref<RouletteBoxGetAllBtn> getAllBtn;
    Ref<Button> closeBtn_;
};

} // namespace game
