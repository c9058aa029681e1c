#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Points from the edge of the map to the player's base.
class ReturnArrow : public Container {
public:
    static ReturnArrow& getInstance();
    void refreshReturnArrow() {}
};

} // namespace game
