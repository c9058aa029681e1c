/*
 * Takes tech levels and running research out of city messages.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Research.
class TechHandler : public AbstractHandler {
public:
    TechHandler();

private:
    void takeTechs(const Value& data);
};

} // namespace game
