#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Opens the attendance pop-up; moves while the player can sign in.
class AttendanceBtn : public Container {
public:
    void stop() {}
};

} // namespace game
