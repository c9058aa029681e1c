#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Topics about timed quests: rows of `moreInfoQuest`.
class QuestMoreInfoType {
public:
    static constexpr int DAILY = 1;
    static constexpr int ALLI = 2;
    static constexpr int VIP = 3;
};

/// Explains a kind of timed quests.
class QuestMoreInfoPanel : public MoreInfoBasePanel {
public:
    void showByID(int typeId);
    static void open(int typeId);
};

} // namespace game
