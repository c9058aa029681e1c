#pragma once

#include "client/baseUI/LabelBar.h"

namespace game {

/// How long clearing an obstacle takes, or is still going to.
class GarbageCDSBar : public LabelBar {
public:
    static constexpr int WIDTH = 566;

    GarbageCDSBar(int time, int pos) : LabelBar(WIDTH), totalTime(time), pos(pos) {}

protected:
    void made() override;

private:
    void update();

    int totalTime; ///< seconds
    int pos;
};

} // namespace game
