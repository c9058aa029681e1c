#pragma once

namespace game {

/// What belongs to a kind of timed quests.
struct QuestKind {
    // The server's numbers.
    static constexpr int DAILY_TASK_TYPE_1_PERSONAL = 1;
    static constexpr int DAILY_TASK_TYPE_2__ALLIANCE = 2;
    static constexpr int DAILY_TASK_TYPE_3_VIP = 3;

    int kind;             ///< as the screens number it: `UIType::DAILY_QUEST` to `VIP_QUEST`
    const char* name;     ///< a text's key
    const char* list;     ///< field of `QuestManager::timeQuestData`
    const char* finished; ///< key of `QuestManager::hasFinish`
    int queueType;
    int refreshEffect; ///< of the item that brings new quests
    int helpTopic;     ///< row of `moreInfoQuest`

    /// The server counts without the main quests.
    int serverType() const { return kind - 1; }

    /// Null for the main quests and numbers that are no kind.
    static const QuestKind* of(int kind);
    static const QuestKind* ofServer(int serverType);
};

} // namespace game
