/*
 * Shows the trap counts at once from what the managers hold, and asks the server for fresh ones
 * whenever the panel enters the stage. The reply and updateView both end in showCounts, which
 * renews the counts and the total.
 */
#include "client/game/city/buildingContent/Wall.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/WallManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"
#include "client/game/city/buildingContent/ProductionBars.h"
#include "client/net/Conn.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Troops.h"

namespace game {

void Wall::made()
{
    BaseAmmoAndWall::made();
    showCounts();
    Conn::onReply(Protocol::S_SEND_TRAP, this, &Wall::showCounts);
}

void Wall::enteredStage()
{
    BaseAmmoAndWall::enteredStage();
    Conn::send(Protocol::C_GET_TRAP, Value::object());
}

Ref<JobBar> Wall::createBar(const Ref<QueueData>& job) { return make<WallCDSBar>(job); }
Ref<BaseAmmoAndWallCell> Wall::createCell(Ref<ArmyItem> item) { return make<WallCell>(std::move(item)); }

void Wall::showCounts()
{
    const SceneManager& managers = SceneManager::getInstance();
    // The counts and the total are renewed together, or the sum in the title would disagree with
    // the cells.
    refreshCounts();
    totals->setTitle($("Total Traps:{0}/{1}", Utils::numFormat(managers.wallManager->getAllCount()),
                       Utils::numFormat(managers.buildingManager->getTrapsCapacity())));
}

} // namespace game
