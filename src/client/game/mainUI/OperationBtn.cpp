/*
 * An activity button with one still picture as its skin, pivoted at (36, 36); a tap plays the
 * click sound and puts up the operation pop-up.
 */
#include "client/game/mainUI/OperationBtn.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/operation/OperationPop.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void OperationBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("operation"));
    setPivot(36, 36);
}

void OperationBtn::trigger()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_06_clickActivityButton);
    PopUpManager::addPopUp(make<OperationPop>());
}

} // namespace game
