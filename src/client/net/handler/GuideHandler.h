#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// How far the guides have come.
class GuideHandler : public AbstractHandler {
public:
    GuideHandler();

private:
    void takeGuides(const Value& data);
};

} // namespace game
