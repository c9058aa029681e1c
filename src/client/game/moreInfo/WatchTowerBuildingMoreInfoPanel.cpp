/*
 * Lists what each level reveals, for the watch tower or for scouting. The type picks both the
 * table row to read and the source of the present level, which is either the scouting research or
 * the building on the clicked plot. The column is emptied before it is filled, so the same panel
 * can be filled again with another type.
 */
#include "client/game/moreInfo/WatchTowerBuildingMoreInfoPanel.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/TechManager.h"
#include "client/core/SceneManager.h"
#include "client/game/moreInfo/WatchTowerBuildingMoreInfoCell.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr int kScouting = 1; // research
constexpr int kLargestTable = 21;

// 0 stands for no research or no building; updateByType then marks the first row.
int currentLevel(int type)
{
    const SceneManager& managers = SceneManager::getInstance();
    if (type == WatchMoreInfoType::Scout) {
        const Ref<TechVO> tech = managers.techManager->getTechById(kScouting);
        return tech ? tech->lv : 0;
    }
    const Ref<BuildingData> tower = managers.buildingManager->getBuildingData(managers.buildingManager->clickPos);
    return tower ? tower->lv : 0;
}

} // namespace

void WatchTowerBuildingMoreInfoPanel::updateByType(int type)
{
    const auto table = RMoreinfo_watchTower::get(type);
    _titleTxt->setText(table.name());
    scrollContainer->removeChildren(true);
    setRowGap(0);
    addTableHeader()->add(BaseMoreInfoCell::createText($("Detials"), 170, 60, 300, HEADING_COLOR));
    const int current = currentLevel(type);
    // Stops at 21 even if the table names a higher limit.
    for (int i = 1; i <= std::min(table.levellimet(), kLargestTable); ++i) {
        const Value level = table.column("num" + std::to_string(i));
        // Compares the level written in the table, not the row number i. If the present level is
        // above 0 and isn't listed, no row is red.
        const bool isCurrent = level.toInt() == current || (current == 0 && i == 1);
        const auto cell = make<WatchTowerBuildingMoreInfoCell>();
        cell->update(Value::object({{"level", level},
                                    {"text", $(table.column("desc" + std::to_string(i)).toText())},
                                    {"kind", isCurrent    ? BuildingMoreInfoCell::RED
                                             : i % 2 != 0 ? BuildingMoreInfoCell::BLACK
                                                          : BuildingMoreInfoCell::NONE}}));
        scrollContainer->add(cell);
    }
}

} // namespace game
