/*
 * Fills the page of the network centre with a single NoAlliancePop, embedded as a child.
 */
#include "client/game/city/buildingContent/NetworkContentNoAlliance.h"

#include "client/game/alliance/NoAlliancePop.h"

namespace game {

void NetworkContentNoAlliance::made()
{
    BuildingContent::made();
    addNew<NoAlliancePop>();
}

} // namespace game
