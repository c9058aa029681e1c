#pragma once

#include "client/baseUI/WidePop.h"
#include "client/game/attendance/AttendanceData.h"

namespace game {

/// One item of the sign-in, to collect or to wait for.
class AttendanceRewardPop : public WidePop {
public:
    AttendanceRewardPop(double height, Ref<AttendanceData> row);

protected:
    void initUI() override;

private:
    std::string tip() const;
    void press();

    Ref<AttendanceData> row_;
};

} // namespace game
