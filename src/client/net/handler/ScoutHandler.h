#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Scouts on their way.
class ScoutHandler : public AbstractHandler {
public:
    ScoutHandler();

private:
    void takeCity(const Value& data);
};

} // namespace game
