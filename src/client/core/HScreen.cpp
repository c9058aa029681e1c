/*
 * Answers the back button with a click sound and a "complete" event from the screen.
 */
#include "client/core/HScreen.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"

namespace game {

void HScreen::onBackButton()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    dispatchWith("complete");
}

} // namespace game
