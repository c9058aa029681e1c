#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The city: resources, buildings, obstacles and their jobs.
class BuildingHandler : public AbstractHandler {
public:
    BuildingHandler();

private:
    void receiveBuildData(const Value& message);
};

} // namespace game
