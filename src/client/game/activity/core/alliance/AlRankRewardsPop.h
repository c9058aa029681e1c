#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// What the places in an alliance event's ranking win, each reward with its place.
class AlRankRewardsPop : public BasePop {
public:
    explicit AlRankRewardsPop(int id) : BasePop(608), _id(id) {}

protected:
    void initUI() override;

private:
    int _id;
};

} // namespace game
