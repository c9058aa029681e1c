#include "client/game/login/AnnouncementPop.h"

#include "runtime/controls/PopUpManager.h"

namespace game {

void AnnouncementPop::closePop()
{
    PopUpManager::removePopUp(this, true);
}

} // namespace game
