/*
 * Declares the receiver for training state and for the notice of experience gained.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Hero training.
class ExploreHandler : public AbstractHandler {
public:
    ExploreHandler();

private:
    void receiveExploreInfo(const Value& message);
    void noticeHandler(const Value& message);
};

} // namespace game
