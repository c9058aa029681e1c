#pragma once

#include "client/Using.h"
#include "client/game/attendance/AttendanceData.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace game {

/// The tile of an item that the sign-in can win.
class SingleAttendance : public Container {
public:
    static constexpr double SIZE = 94;

    explicit SingleAttendance(Ref<AttendanceData> row) : row_(std::move(row)) {}
    void updateView();

protected:
    void made() override;

private:
    Ref<AttendanceData> row_;
    Ref<Image> check_;
};

} // namespace game
