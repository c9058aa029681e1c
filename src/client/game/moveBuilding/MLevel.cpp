/*
 * Puts the wall's badge at a fixed spot; others stay where BuildingLevel has them.
 */
#include "client/game/moveBuilding/MLevel.h"

#include "client/game/city/BuildingData.h"
#include "client/game/city/BuildingID.h"

namespace game {

MLevel::MLevel(const BuildingData& data) : BuildingLevel(data)
{
    if (data.id == BuildingID::weiQiang)
        moveTo(247, 533);
}

} // namespace game
