#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Traps and their production.
class TrapHandler : public AbstractHandler {
public:
    TrapHandler();

private:
    void takeCity(const Value& data);
};

} // namespace game
