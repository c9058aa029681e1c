#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class Bar;
struct QuestKind;

/// The timed quests of the chosen kind, with the one that runs above them.
class TimeQuestListScreen : public BaseScreen {
public:
    TimeQuestListScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void createTop();
    void createBottom();
    void showRunning();
    void showQuests();
    std::string timeLeft() const;
    void showTime();
    void refreshRows(); ///< what can be done depends on more than the quests
    void placeList();

    void speedUp();
    void openInformation();
    /// The server refuses to complete quests at once without VIP.
    void takeRefusal(const Value& data);

    const QuestKind* kind_;
    Ref<Label> time_, tip_, empty_;
    Weak<Bar> bar_; ///< ends by itself
    Ref<Button> speedUpBtn_;
    Ref<List> list_;
};

} // namespace game
