#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"
#include "runtime/display/Container.h"

namespace rt {
class List;
}

namespace game {

struct QuestKind;

/// A timed quest in its list: a bar with what can be done now, and the rewards that a tap on it folds out.
class SingleQuest : public Container {
public:
    static constexpr int BAR_HEIGHT = 70;

    /// `index` is its row in the list.
    SingleQuest(Value quest, List* list, int index);

    /// Decides anew what can be done.
    void refresh();

protected:
    void made() override;

private:
    void createBar();
    void createAction();
    void act();
    bool isStarted() const;
    bool isAutomatic() const;
    bool isKindBusy() const;
    Value rewards() const;
    void toggleRewards();

    Value quest_;
    Weak<List> list_;
    int index_;
    const QuestKind* kind_;
    Ref<Button> button_;     ///< none while the quest runs
    bool starts_ = false;    ///< what the button reads, or else it collects
    Ref<Container> rewards_; ///< while folded out
};

} // namespace game
