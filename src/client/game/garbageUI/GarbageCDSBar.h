#pragma once

#include "client/baseUI/LabelBar.h"

namespace game {

/// How long clearing an obstacle takes, or is still going to.
class GarbageCDSBar : public LabelBar {
public:
    static constexpr int WIDTH = 566;

    GarbageCDSBar(int time, int pos) : LabelBar(WIDTH), totalTime_(time), pos_(pos) {}

protected:
    void made() override;

private:
    void update();

    int totalTime_; ///< seconds
    int pos_;
};

} // namespace game
