#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"

namespace rt {
class Container;
class DisplayObject;
class ImageLoader;
} // namespace rt

namespace game {

class QuestGuideArrow;
class QueueQuestSubData;

/// All that the player knows of quests. Main quests stand in the table `quest`; the server tells which are done.
/// Timed quests come in lists that it draws: daily, for the alliance and for VIPs. `QuestKind` tells what belongs to each.
class QuestManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* RECOMMEND_CHANGE = "recommendChange";
    static constexpr const char* POINT_AT_HUD = "pointAtHud";           ///< data: the name of the button to tap
    static constexpr const char* QUEST_TIME_UPDATE = "questTimeUpdate"; ///< a second of `freshRemainTime` went by
    static constexpr const char* RECEIVE_OTHER_QUEST_DATA = "RECEIVE_OTHER_QUEST_DATA";

    static constexpr int MAIN_QUEST_TYPES = 7;
    static constexpr int TIME_QUEST_UNSTART = 0; ///< `state` of a timed quest
    static constexpr int TIME_QUEST_START = 1;

    int clickQuestType = 0; ///< the kind that the player has chosen
    int mainQuestId = 0;    ///< whose details are shown

    void reset() override;

    // Main quests: rows of `quest` with a `state` of their own.
    std::array<std::map<std::int32_t, Value>, MAIN_QUEST_TYPES + 1> unCompleteQuestsData; ///< by type, then by id
    std::vector<Value> unReceivedQuestData; ///< done, with their reward waiting, in the order in which the server told of them
    /// Takes what the server says of a main quest: 0 reward waiting, 1 collected.
    void updateQuestByID(std::int32_t id, std::int32_t state);
    /// States by quest id, as the server sends them. The recommendation follows.
    void updateQuests(const Value& states);
    void deleteUnReceiveQuestById(std::int32_t id);
    bool isComplete(std::int32_t id) const;
    /// What a quest pays: `item1` and `item2` ("id,number"), `add_power`, `add_exp` and the resources.
    static Value getRewardData(std::int32_t id);
    const Value& recommendQuest() const { return recommendQuest_; } ///< null before the first
    void updateRecommendQuest();
    static constexpr const char* ALL_DONE = "You have done all main quests.";

    /// A text of a main quest, with its number unless that is 0.
    static std::string getText(const std::string& key, int number);

    // Timed quests.
    Value timeQuestData = Value::object(); ///< the lists as last received
    Value hasFinish;                       ///< by kind, whether a reward waits; null before it was received
    bool isAutoDaily = false;              ///< these needn't be waited for
    bool isAutoLegion = false;
    Value lastQuest; ///< `id` and `type`, the name of its kind: its reward was asked for
    /// Takes the list of a server message with `list` and `type`.
    void updateTimeQuestData(const Value& obj);
    /// The list of a quest kind; null before it was received.
    const Value& getQuestsByType(int kind) const;
    /// Whether a reward of that kind waits.
    bool hasCompleteByType(int kind) const;
    /// A timed quest has run out.
    void updateQuest(const QueueQuestSubData& quest);
    /// Marks the quests of `updateList` as finished.
    void updateQuestList(const Value& updateList, int questType);

    // The countdown to the next lists.
    int questRemainTime = 0;          ///< seconds, as last received
    std::int64_t freshRemainTime = 0; ///< milliseconds that are left
    void setTimerQuest(int seconds);
    void updateTime() override;

    // Screens.
    void openQuestWindow();
    /// Offers the items that bring new quests of the chosen kind.
    void refreshQuest();

    // Pictures.
    static std::string getQuestIconPath(int quality);
    static std::string getMainQuestSubIconPath(int subType);
    static std::string getIconStr(int resource);
    static void setQuestIcon(ImageLoader& loader, std::int32_t questId);

    // The arrow that shows where a quest is done.
    void clickRecommendQuestHandler();
    /// Points at the best building of a type, or at the plot where one can be built.
    void gotoBuilding(int buildingId);
    void showQuestGuideArrow(Container& layer, const DisplayObject& target, int arrowDir);
    void showQuestGuideArrowBuilding(int pos);
    void hideQuestGuideArrow();

private:
    Ref<QuestGuideArrow> arrow();
    int getMaxLvBuilding(int buildingId) const;
    int getFirstGrid(int buildingId) const;
    void gotoPlot(int pos);

    Value recommendQuest_;
    double startTime_ = 0;
    Weak<QuestGuideArrow> arrow_; ///< it goes with what it points at
};

} // namespace game
