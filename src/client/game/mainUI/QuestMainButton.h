#pragma once

#include "client/game/mainUI/MainUIButton.h"

namespace game {

/// The button of the quests, with a tick while a reward waits.
class QuestMainButton : public MainUIButton {
public:
    QuestMainButton(std::string name, std::string label);
    void setCompleteIconVis(int value); ///< 1 shows it

protected:
    void made() override;

private:
    Ref<Image> tick_;
};

} // namespace game
