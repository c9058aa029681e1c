#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Friends, requests, blocked players and partners of private talks.
class FriendHandler : public AbstractHandler {
public:
    FriendHandler();

private:
    void requestListHandler(const Value& message);
    void friendListHandler(const Value& message);
    void blackListHandler(const Value& message);
    void chatPlayerListHandler(const Value& message);
    void topChatHandler(const Value& message);
    void topFriendHandler(const Value& message);
    void noticeHandler(const Value& message);
};

} // namespace game
