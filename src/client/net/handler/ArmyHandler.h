#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Marches on the world map.
class ArmyHandler : public AbstractHandler {
public:
    ArmyHandler();
};

} // namespace game
