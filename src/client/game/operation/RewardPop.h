#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// What a milestone gives.
class RewardPop : public BasePop {
public:
    RewardPop(int kind, Value entry) : BasePop(490), kind_(kind), entry_(std::move(entry)) {}

protected:
    void initUI() override;

private:
    int kind_;
    Value entry_;
};

/// What each VIP level gives on a day.
class VipRewardPop : public BasePop {
public:
    /// `data` is the server's list of levels.
    explicit VipRewardPop(Value data) : BasePop(656), data_(std::move(data)) {}

protected:
    void initUI() override;

private:
    Value data_;
};

} // namespace game
