/*
 * A main-screen button with a small tick on top, hidden until it is asked for.
 */
#include "client/game/mainUI/QuestMainButton.h"

#include "client/utils/MapUIUtils.h"

namespace game {

QuestMainButton::QuestMainButton(std::string name, std::string label) : MainUIButton(std::move(name), std::move(label)) {}
void QuestMainButton::made()
{
    MainUIButton::made();
    tick_ = MapUIUtils::createImage("yes", this);
    tick_->setScale(0.6);
    tick_->moveTo(30, 20);
    tick_->setTouchable(false);
    tick_->setVisible(false);
}

// Any value but 1 hides the tick. It needs made() to have run, which creates tick_.
void QuestMainButton::setCompleteIconVis(int value) { tick_->setVisible(value == 1); }

} // namespace game
