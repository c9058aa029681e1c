#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

/// An item that points of the sign-in win.
struct AttendanceData : Object {
    std::int32_t id = 0, itemId = 0, itemIcon = 0, needPoint = 0;
    bool isReceive = false, canReceive = false;

    explicit AttendanceData(const Value& item);
    /// Reads the player's state anew.
    void refresh();
};

} // namespace game
