#pragma once

namespace game {

/// One record of the `guide` table, by its step and its place in it.
struct GuideRecord {
    int step = 0, index = 0;
    bool operator==(const GuideRecord&) const = default;
};

/// The records that screens wait for, named by what they point at, and the tags of the guides that explain a
/// feature once.
struct GuideStep {
    static constexpr int S01 = 1, S02 = 2, S03 = 3, S04 = 4;
    static constexpr int S20 = 20, S21 = 21, S22 = 22, S23 = 23, S24 = 24, S25 = 25;

    static constexpr const char* BULLET = "bullet";
    static constexpr const char* TECH = "tech";
    static constexpr const char* CHAT_RENAME = "chatRename";
    static constexpr const char* MARCH = "march";
    static constexpr const char* WORLD_MAP = "worldMap";
    static constexpr const char* EQUIP = "equip";

    // A first building is built ...
    static constexpr GuideRecord EMPTY_PLOT{S01, 3}, FIRST_IN_LIST{S01, 4}, BUILD{S01, 5}, BUILD_RUNS{S01, 6}, FREE_BUILD{S01, 7};
    // ... and one upgraded.
    static constexpr GuideRecord UPGRADE_START{S02, 1}, OLD_BUILDING{S02, 2}, UPGRADE_INFO{S02, 3}, UPGRADE{S02, 4},
        UPGRADE_RUNS{S02, 5}, FREE_UPGRADE{S02, 6};
    // A quest's reward is collected.
    static constexpr GuideRecord QUEST_START{S03, 1}, QUESTS{S03, 2}, MAIN_QUESTS{S03, 3}, COLLECT{S03, 4}, LEAVE_QUESTS{S03, 5};
    // A chest is opened.
    static constexpr GuideRecord ITEMS_START{S04, 1}, ITEMS{S04, 2}, MY_ITEMS{S04, 3}, TREASURES{S04, 4}, CHEST{S04, 5},
        CLOSE_CHEST{S04, 6}, LEAVE_ITEMS{S04, 7}, FAREWELL{S04, 8};

    // What is explained once. Each starts at index 1.
    static constexpr GuideRecord FIRST_UNIT{S20, 2}, PRODUCE{S20, 3};
    static constexpr GuideRecord RESEARCH_CATEGORY{S21, 2}, FIRST_RESEARCH{S21, 3}, OPEN_RESEARCH{S21, 4}, RESEARCH{S21, 5};
    static constexpr GuideRecord NEW_NAME{S22, 2};
    static constexpr GuideRecord CHOOSE_HERO{S23, 2}, WEAPON_SLOT{S23, 4}, WEAPON_ON{S23, 5}, ARMOUR_SLOT{S23, 6},
        ARMOUR_ON{S23, 7}, SELECT_TROOP{S23, 9};
};

} // namespace game
