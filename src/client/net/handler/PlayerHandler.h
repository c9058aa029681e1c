#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Who the player is, where the base stands, and badges.
class PlayerHandler : public AbstractHandler {
public:
    PlayerHandler();

private:
    void receivePlayerData(const Value& message);
    void messageBallHandler(const Value& message);

    static void takeBase(const Value& data);
};

} // namespace game
