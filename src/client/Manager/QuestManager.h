#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "client/core/BaseManager.h"

namespace game {

class QueueQuestSubData;

/// Main quests that are open, those whose reward waits, and the one recommended next.
class QuestManager : public BaseManager {
public:
    void reset() override;

    /// Takes what the server says of a main quest: 0 reward waiting, 1 collected.
    void updateQuestByID(std::int32_t id, std::int32_t state);
    /// States by quest id, as the server sends them. The recommendation follows.
    void updateQuests(const Value& states);
    void updateRecommendQuest();

    /// Timed quests as last received: lists `playerDailyDuest`, `legionDailyDuest` and `vipDailyDuest`.
    Value timeQuestData = Value::object();
    /// Takes the list of a server message with `list` and `type`.
    void updateTimeQuestData(const Value& obj);
    /// The list of a quest kind; null before it was received.
    const Value& getQuestsByType(int kind) const;
    /// A timed quest has run out.
    void updateQuest(const QueueQuestSubData& quest);
    /// Marks the quests of `updateList` as finished.
    void updateQuestList(const Value& updateList, int questType);

    /// The quests, main ones first.
    void openQuestWindow();
    /// Shows where the recommended quest is done.
    void clickRecommendQuestHandler();
    /// Scrolls the city to the best building of a type, or to where one can be built.
    void gotoBuilding(int buildingId);
    /// Takes the arrow away that points at where a quest is done.
    void hideQuestGuideArrow() {}

    const Value& recommendQuest() const { return recommendQuest_; } ///< a `quest` row, or null

private:
    int bestPlot(int buildingId) const;
    int freePlot(int buildingId) const;
    void gotoPlot(int pos);

    std::map<std::int32_t, Value> open_; ///< rows of `quest` by id
    std::vector<Value> rewardWaits_;
    Value recommendQuest_;
};

} // namespace game
