#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The server's store catalogue.
class PayHandler : public AbstractHandler {
public:
    PayHandler();
};

} // namespace game
