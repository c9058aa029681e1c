/*
 * Declares a screen on top of BaseScreen that holds a reference to one list and publishes two
 * string keys, one for main and one for timed quests.
 */
#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// The kinds of quests.
class QuestScreen : public BaseScreen {
public:
    static constexpr const char* SHOW_MAIN_QUEST_LIST = "showMainQuestList";
    static constexpr const char* SHOW_TIME_QUEST_LIST = "showTimeQuestList";

    QuestScreen();

    void initListData();

protected:
    void assetsLoaded() override;

private:
    void showMarks();
    void choose();
    bool isOpen(int kind) const;
    void leadGuideOn();

    Ref<List> list_;
};

} // namespace game
