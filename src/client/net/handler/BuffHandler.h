#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Buffs that begin.
class BuffHandler : public AbstractHandler {
public:
    BuffHandler();
};

} // namespace game
