#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Friends, requests, blocked players and private-chat partners.
class FriendHandler : public AbstractHandler {
public:
    FriendHandler();
};

} // namespace game
