#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// Rewards for attendance and for time online.
class DailyRewardHandler : public AbstractHandler {
public:
    DailyRewardHandler();

private:
    void onlineRewardHandler(const Value& message);
    void attendanceInfoHandler(const Value& message);
};

} // namespace game
