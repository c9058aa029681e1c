#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Incoming marches.
class WatchHandler : public AbstractHandler {
public:
    WatchHandler();
};

} // namespace game
