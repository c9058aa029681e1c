#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The player's chat rooms and their lines.
class ChatRoomManager : public BaseManager {
public:
    Value contentDict = Value::object(); ///< list of lines by room
    bool loginRequest = false;           ///< the next history answers a login

    /// The rooms themselves stay.
    void reset() override { contentDict = Value::object(); }
    void requestChatroomHistoryMsg(int page);
};

} // namespace game
