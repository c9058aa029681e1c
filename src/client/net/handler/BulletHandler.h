#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Troop units, traps and the wounded.
class BulletHandler : public AbstractHandler {
public:
    BulletHandler();
};

} // namespace game
