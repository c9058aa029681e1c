#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Troop units and their production.
class BulletHandler : public AbstractHandler {
public:
    BulletHandler();

private:
    void takeCity(const Value& data);
};

} // namespace game
