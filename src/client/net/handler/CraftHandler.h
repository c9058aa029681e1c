/*
 * Declares the receiver for material stock and crafting jobs, fed by city data and by two
 * messages.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Materials and the workbench.
class CraftHandler : public AbstractHandler {
public:
    CraftHandler();

private:
    void takeCity(const Value& data);
    void receiveUpdateStuff(const Value& message);
    void receiveEquipCD(const Value& message);
};

} // namespace game
