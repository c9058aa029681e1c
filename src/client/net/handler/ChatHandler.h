#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Chat lines, chat rooms and what is shared there.
class ChatHandler : public AbstractHandler {
public:
    ChatHandler();

private:
    void takeRooms(const Value& data);
};

} // namespace game
