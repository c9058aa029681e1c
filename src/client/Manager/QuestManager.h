#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "client/core/BaseManager.h"

namespace game {

/// Main quests that are open, those whose reward waits, and the one recommended next.
class QuestManager : public BaseManager {
public:
    void reset() override;

    /// Takes what the server says of a main quest: 0 reward waiting, 1 collected.
    void updateQuestByID(std::int32_t id, std::int32_t state);
    void updateRecommendQuest();

    const Value& recommendQuest() const { return recommendQuest_; } ///< a `quest` row, or null

private:
    std::map<std::int32_t, Value> open_; ///< rows of `quest` by id
    std::vector<Value> rewardWaits_;
    Value recommendQuest_;
};

} // namespace game
