#pragma once

#include <cstdint>
#include <string>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace game {

/// The reward for staying online: what it is and when it can be collected.
class OnlineRewardManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* TIME_UPDATE_EVENT = "updateEvent";
    static constexpr const char* REFRESH_EVENT = "refreshEvent";

    std::int32_t itemId = 0;
    std::int32_t itemNum = 0;
    std::int32_t remainTime = 0; ///< whole seconds; 0 when it can be collected

    /// Takes the server's `itemId`, `num` and `time` in seconds.
    void refresh(const Value& reward);
    void updateTime() override;
    void getReward();

private:
    std::int32_t secondsLeft() const;
    std::string notification() const; ///< its id

    double totalTime_ = 0; ///< milliseconds
    double beginTime_ = 0;
};

} // namespace game
