#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class GroupedList;
class Label;
} // namespace rt

namespace game {

/// Main quests: the recommended one, those whose reward waits, and some of each type.
class MainQuestListScreen : public BaseScreen {
public:
    static constexpr int MAX_QUEST_NUM = 3; ///< in a group
    static constexpr const char* SHOW_QUEUE_DETAIL = "showQueueDetail";

    MainQuestListScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    Value groups() const;
    Ref<DisplayObject> createRow(const Value& quest);
    Ref<DisplayObject> createButton(const Value& quest);
    void choose();
    void showDetail(int questId);
    void leadGuideOn();

    Ref<GroupedList> list_;
    Ref<Label> nothing_;
    Weak<Button> collectBtn_;   ///< of the first quest whose reward waits
    bool isCollecting_ = false; ///< a reward was asked for: other news don't lead the guide on
};

} // namespace game
