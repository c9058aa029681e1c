/*
 * Shows the cemetery picture in the town and passes a tap on as "triggered".
 */
#include "client/game/hero/captive/CemeteryBtn.h"

#include "client/game/city/BaseCity.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void CemeteryBtn::made()
{
    MapUIUtils::createImage("other/cemetery", this);
    BaseCity::onTap(this, [this] { dispatchWith("triggered"); });
}

} // namespace game
