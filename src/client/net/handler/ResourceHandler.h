#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// What the city has in stock.
class ResourceHandler : public AbstractHandler {
public:
    ResourceHandler();

private:
    void takeResources(const Value& data);
};

} // namespace game
