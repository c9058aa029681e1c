#pragma once

#include <vector>

#include "client/Using.h"
#include "client/game/activity/ActivityRewards.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/Image.h"

namespace game {

/// How far the points have come: a bar with a part for each threshold, which stands above the part's end.
class ActivityBar : public LayoutGroup {
public:
    ActivityBar(double w, double h, std::vector<BarSegment> data);

    void setCurPoint(double point);
    /// What is filled at so many points, from 0 to 1.
    static double shareOf(const std::vector<BarSegment>& segments, double point);

protected:
    void initialize() override;

private:
    void updateBar();

    double barWidth, barHeight;
    std::vector<BarSegment> segments_;
    double _curPoint = 0;
    Ref<Image> progress;
};

} // namespace game
