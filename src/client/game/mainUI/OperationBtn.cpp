#include "client/game/mainUI/OperationBtn.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/utils/MapUIUtils.h"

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
    ClosedScreen::tell();
}

} // namespace game
