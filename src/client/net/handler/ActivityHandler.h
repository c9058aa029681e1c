#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Timed events.
class ActivityHandler : public AbstractHandler {
public:
    ActivityHandler();
};

} // namespace game
