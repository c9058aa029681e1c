#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// VIP level, its time and points.
class VipHandler : public AbstractHandler {
public:
    VipHandler();

private:
    void takeVip(const Value& data);
};

} // namespace game
