#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Equipment that the player owns.
class EquipmentHandler : public AbstractHandler {
public:
    EquipmentHandler();

private:
    void receiveEquipments(const Value& message);
};

} // namespace game
