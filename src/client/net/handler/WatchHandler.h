#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Marches that come towards the player, and the warning of them.
class WatchHandler : public AbstractHandler {
public:
    WatchHandler();

private:
    void receiveWatch(const Value& message);
    void warn();
};

} // namespace game
