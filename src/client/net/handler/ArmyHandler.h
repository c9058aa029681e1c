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
    /// A fight is over; its report has come with the mail.
    void takeOutcome(const Value& data);
};

} // namespace game
