#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The player's alliance.
class AllianceHandler : public AbstractHandler {
public:
    AllianceHandler();

private:
    void joined(const Value& message);
};

} // namespace game
