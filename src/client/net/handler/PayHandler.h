#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The server's store catalogue, and which of its offers the player sees.
class PayHandler : public AbstractHandler {
public:
    PayHandler();

private:
    void takeRanks(const Value& data);
    void receivePayInfo(const Value& message);
};

} // namespace game
