#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// How far gathering has come.
class ResourcePercentHandler : public AbstractHandler {
public:
    ResourcePercentHandler();
};

} // namespace game
