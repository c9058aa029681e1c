#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// Friends, requests, blocked players and private-chat partners; null until the server has sent them.
class FriendManager : public BaseManager {
public:
    Value friendList;
    Value requestList;
    Value blackList;
    Value chatPlayerList;

    void openFriendWindow();

    void reset() override { friendList = requestList = blackList = chatPlayerList = Value(); }
};

} // namespace game
