/*
 * Declares the receiver for chat traffic, whose handlers are registered by the constructor and
 * pass their content on to the managers.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Chat lines, chat rooms and private talks.
class ChatHandler : public AbstractHandler {
public:
    ChatHandler();

private:
    // Reads the shared player data directly, unlike the handlers below, which find their content
    // under the message's "data" key.
    void takeRooms(const Value& data);

    void chatHandler(const Value& message);
    void shareBattleLogHandler(const Value& message);
    void sharePositionHandler(const Value& message);
    void privateChatHandler(const Value& message);
    void addFriendSuccessHandler(const Value& message);

    void chatroomDataHandler(const Value& message);
    void chatroomMsgHandler(const Value& message);
    void chatroomDismissHandler(const Value& message);
    void chatroomKickoutHandler(const Value& message);
    void chatroomQuitHandler(const Value& message);
    void chatroomInviteHandler(const Value& message);
};

} // namespace game
