/*
 * A single listener that turns the server's message into a marquee shown or hidden.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The marquee.
class TrottingHorseLampHandler : public AbstractHandler {
public:
    TrottingHorseLampHandler();

private:
    void receive(const Value& message);
};

} // namespace game
