#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Bonuses that run for a time, and the shield.
class BuffHandler : public AbstractHandler {
public:
    BuffHandler();

private:
    void takeCity(const Value& data);
    void takeShield(const Value& data);
};

} // namespace game
