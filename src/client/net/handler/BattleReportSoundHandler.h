#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Sounds for a battle won or lost.
class BattleReportSoundHandler : public AbstractHandler {
public:
    BattleReportSoundHandler();

private:
    void receiveChatData(const Value& message);
};

} // namespace game
