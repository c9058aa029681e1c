/*
 * Binds three war messages to receivers for the rally job, the war list and the notices.
 */
#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Alliance rallies and defences.
class WarHandler : public AbstractHandler {
public:
    WarHandler();

private:
    void receiveRallyInfo(const Value& message);
    void warListHandler(const Value& message);
    void noticeHandler(const Value& message);
};

} // namespace game
