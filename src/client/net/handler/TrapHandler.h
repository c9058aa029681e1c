#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Trap production.
class TrapHandler : public AbstractHandler {
public:
    TrapHandler();
};

} // namespace game
