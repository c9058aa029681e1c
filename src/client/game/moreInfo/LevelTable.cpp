/*
 * Takes a snapshot of the selected building when constructed: its id, name, highest level, labels
 * and present level. A later change of the selection doesn't reach it, and value() keeps asking
 * for the building chosen then.
 */
#include "client/game/moreInfo/LevelTable.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/moreInfo/BuildingMoreInfoCell.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {

LevelTable::LevelTable()
{
    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    buildingId_ = manager.clickBuildingId;
    const auto building = RBuildings::get(buildingId_);
    name = building.name();
    maxLevel = building.maxLv();
    labels = text::split(RBuildingsReward::get(buildingId_).helpInfo(), ";");
    const Ref<BuildingData> here = manager.getBuildingData(manager.clickPos);
    // A plot without a building, or one at level 0, counts as level 1, so the first row is marked.
    current_ = here && here->isBuilding ? std::max(here->lv, 1) : 1;
}

double LevelTable::value(int level, int field) const { return BuildingManager::getEffect(buildingId_, level, field); }

int LevelTable::kindOf(int level) const
{
    if (level == current_)
        return BuildingMoreInfoCell::RED;
    return level % 2 ? BuildingMoreInfoCell::BLACK : BuildingMoreInfoCell::NONE;
}

// 0.25 is shown as a percentage, 1 and above as a plain number; 0 also takes the percentage
// branch.
std::string LevelTable::shown(double value) { return value < 1 ? num::percent(value) : Utils::numFormat(value); }

} // namespace game
