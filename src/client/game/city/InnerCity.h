#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The scene of the player's city. Its scale is the city's zoom.
class InnerCity : public Container {
public:
    void reset();
};

} // namespace game
