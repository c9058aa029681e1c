#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/activity/ActivityRewards.h"
#include "runtime/display/Container.h"

namespace game {

/// A prize for points: what it is, how many points it needs, and whether they are there.
class NormalPrize : public Container {
public:
    NormalPrize(PointsReward data, double point, std::string texture);

protected:
    void made() override;

private:
    void showReward();
    void showNeeds();
    std::string worth() const;

    PointsReward data_;
    double point_;
    std::string texture_;
};

} // namespace game
