/*
 * Declares the sign-in popup, whose rows hold the state and whose tiles, made from them in initUI,
 * show it.
 */
#pragma once

#include <vector>

#include "client/baseUI/WidePop.h"
#include "client/game/attendance/AttendanceData.h"

namespace game {

class LabelBar;
class SingleAttendance;

/// The daily sign-in: its reward, and the items that its points win.
class AttendancePop : public WidePop {
public:
    AttendancePop();

protected:
    void initUI() override;

private:
    void createPoints(Container& column);
    static void createDailyReward(Container& column);
    void createItems(Container& column);
    void takeChange(const Value& data);
    void showPoints();
    // The need of the last row, which is the highest only while the rows come in ascending order;
    // 0 without rows.
    int maxPoint() const { return rows_.empty() ? 0 : rows_.back()->needPoint; }

    std::vector<Ref<AttendanceData>> rows_;
    // Same order and length as rows_ once initUI has run.
    std::vector<Ref<SingleAttendance>> tiles_;
    Ref<LabelBar> bar_;
    Ref<Button> signBtn_;
};

} // namespace game
