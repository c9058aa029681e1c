/*
 * Declares the handler that binds the activity list message when it is constructed.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Timed events.
class ActivityHandler : public AbstractHandler {
public:
    ActivityHandler();

private:
    void activityList(const Value& message);
};

} // namespace game
