#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Alliance rallies and defences.
class WarHandler : public AbstractHandler {
public:
    WarHandler();
};

} // namespace game
