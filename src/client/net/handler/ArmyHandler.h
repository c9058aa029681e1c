#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Marches on the world map.
class ArmyHandler : public AbstractHandler {
public:
    ArmyHandler();

private:
    void receiveMyArmyData(const Value& message);
    void receiveOtherArmyData(const Value& message);
};

} // namespace game
