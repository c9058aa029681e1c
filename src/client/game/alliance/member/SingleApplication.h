#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A player who wants to join the alliance, as a row of a `TickList`: his name and his power.
class SingleApplication : public Container {
public:
    explicit SingleApplication(const Value& data);
};

} // namespace game
