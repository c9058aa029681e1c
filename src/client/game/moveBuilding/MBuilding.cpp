/*
 * Supplies the view that hops when tapped in move mode.
 */
#include "client/game/moveBuilding/MBuilding.h"

#include "client/game/moveBuilding/MBuildingView.h"

namespace game {

Ref<BuildingView> MBuilding::createView() { return make<MBuildingView>(this); }

} // namespace game
