/*
 * Declares the receiver that stores purchase ranks when they change.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Purchase ranks.
class IAPHandler : public AbstractHandler {
public:
    IAPHandler();

private:
    void onReachargeRankChange(const Value& message);
};

} // namespace game
