/*
 * Flashes an empty plot when it is tapped and reports the click afterwards.
 */
#include "client/game/moveBuilding/MGrid.h"

#include "client/game/moveBuilding/MLevel.h"
#include "client/utils/ColorUtil.h"

namespace game {

void MGrid::accurateTouchEvent()
{
    // The view of the building sends the click itself.
    if (hasBuilding)
        return;
    setLit(ColorUtil::addFilter(this, [this] {
        sendClick();
        setLit(false);
    }));
}

Ref<BuildingLevel> MGrid::createLevel(const BuildingData& data) const { return make<MLevel>(data); }

} // namespace game
