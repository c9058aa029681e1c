#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/Manager/NavManager.h"
#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"
#include "client/game/activity/ActivityData.h"
#include "client/game/activity/ActivityRewards.h"

namespace rt {
class Container;
}

namespace game {

/// Timed events of the player and of the alliance. They outlive a login until the server lists them anew.
class ActivityManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* ACTIVITY_LIST_CHANGE = "activityListChange"; ///< or its order
    static constexpr const char* ACTIVITY_TIME_UPDATE = "activityTimeUpdate"; ///< every second while one has time left

    std::vector<Ref<ActivityData>> activitys; ///< those that run

    /// Takes the server's list in place of the one before.
    void initActivityData(const Value& list);
    void updateTime() override;
    Ref<ActivityData> getActivityData(int id) const; ///< null when it isn't listed

    // What an event gives. Unreadable parts of its texts give nothing.
    std::vector<PointsReward> getPersonalRewardsById(int id) const;
    const std::vector<RankReward>& gerRankRewardsById(int id); ///< read once and kept from then on
    const RankReward* getObjByRank(int id, int rank);
    std::vector<BarSegment> getBarData(int id) const;

    static std::string getStrByDiffcult(int diff);
    static std::string getRankIconPath(int rank); ///< there are medals for ranks 1 to 3

    void openActivityWindow();
    /// The ranking in a reply to `C_ACTIVITY_DETAIL`.
    void openRankScreen(const Value& detail, const std::string& returnScreenId);
    void openScreen(const ScreenClass& className, ScreenEvents events, Value properties = {});

private:
    double startTime_ = 0; ///< when the list came, on the local clock
    std::map<int, std::vector<RankReward>> rankRewards_;
};

} // namespace game
