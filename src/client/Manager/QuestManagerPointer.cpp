/*
 * Leads the player to where a quest is done. A tap on the recommended quest ends either in an
 * event that names a HUD button or in a move to a plot with an arrow on it; the quest's `tar_type`
 * decides which. Plots are found by building type: the best building that stands, or the first
 * plot that is free for one. Plot 0 means that there is none, and `gotoPlot` drops it, so the
 * searches need no check by their callers. The arrow is held weakly and used again as long as it
 * exists.
 */
#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/QuestManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/InnerCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/quest/QuestGuideArrow.h"
#include "client/globals/GameType.h"

namespace game {
namespace {

// `tar_type` of a quest
constexpr int kBuild = 2, kQuests = 8;

constexpr Point kWallTip{284, 262}; ///< on its plot, which is far larger than the others

/// The building type in which a quest is done; 0 where it isn't done in one.
int buildingOf(const Value& quest)
{
    // Indexed by `tar_param1`, with a filler at 0: 1 gives `caiYuan` and 5 gives `chuangPu`, while
    // 0 or 6 fails the range check below and gives no building.
    static constexpr int byResource[] = {
        0, BuildingID::caiYuan, BuildingID::yuShuiShouJiQi, BuildingID::muCaiQieGeQi, BuildingID::rongLu, BuildingID::chuangPu};
    const int what = quest["tar_param1"].toInt();
    switch (quest["tar_type"].toInt()) {
    case 1:
    case kBuild: return what;
    case 3: return what > 0 && what < static_cast<int>(std::size(byResource)) ? byResource[what] : 0;
    case 6: return BuildingID::gongchengtai;
    case 7: return BuildingID::weiQiang;
    case 10:
    case 12: return BuildingID::gongZuoTai;
    case 11: return BuildingID::keYanShiYanShi;
    default: return 0;
    }
}

/// On the map.
bool isDoneOutside(int target) { return target == 9 || target == 13 || target == 14; }

} // namespace

void QuestManager::clickRecommendQuestHandler()
{
    if (recommendQuest_.isNull())
        return;
    const int target = recommendQuest_["tar_type"].toInt();
    // City plots can't be shown from the map, so the player is first sent back through
    // `switchScene`. A quest that is done outside needs no hint here, as the player is already
    // there.
    if (App::sceneID == GameType::WORLD_MAP && target != kQuests) {
        if (!isDoneOutside(target))
            dispatchWith(POINT_AT_HUD, "switchScene");
        return;
    }
    if (target == 4 || target == kQuests || isDoneOutside(target)) {
        dispatchWith(POINT_AT_HUD, target == 4 ? "hero" : target == kQuests ? "task" : "switchScene");
        return;
    }
    // Only `kBuild` looks for a free plot. The other targets need a building that stands, and
    // without one nothing is shown; `gotoBuilding` would fall back to a free plot.
    if (const int building = buildingOf(recommendQuest_))
        gotoPlot(target == kBuild ? getFirstGrid(building) : getMaxLvBuilding(building));
}

void QuestManager::gotoBuilding(int buildingId)
{
    const int best = getMaxLvBuilding(buildingId);
    gotoPlot(best != 0 ? best : getFirstGrid(buildingId));
}

/// The plot of the best building of a type; 0 without one.
int QuestManager::getMaxLvBuilding(int buildingId) const
{
    // Equal levels go to the lower plot: level 5 on plots 9 and 4 gives 4. A building of level 0
    // isn't chosen, because it beats neither the starting level nor the starting plot.
    int pos = 0, level = 0;
    for (const Ref<BuildingData>& building : _sceneManager.buildingManager->getBuildingsById(buildingId))
        if (building->lv > level || (building->lv == level && building->pos < pos)) {
            level = building->lv;
            pos = building->pos;
        }
    return pos;
}

/// The first plot where a type can be built; 0 without one.
int QuestManager::getFirstGrid(int buildingId) const
{
    // Relies on the ids from `caiYuan` to `rongLu` belonging to outer city types alone; a new type
    // with an id between them would be sought there too.
    const int part =
        buildingId >= BuildingID::caiYuan && buildingId <= BuildingID::rongLu ? UIType::OUTER_CITY : UIType::INNER_CITY;
    for (int plot = 1; plot <= BuildingPosition::LAST; ++plot) {
        if (!BuildingPosition::exists(plot) || BuildingPosition::cityOf(plot) != part)
            continue;
        const Ref<BuildingData> here = _sceneManager.buildingManager->getBuildingData(plot);
        if (!here || (!here->isBuilding && here->state == GarbageState::STATE_3))
            return plot;
    }
    return 0;
}

void QuestManager::gotoPlot(int pos)
{
    if (pos == 0)
        return;
    _sceneManager.cityManager->move2Building(pos, 0.5);
    showQuestGuideArrowBuilding(pos);
}

// The arrow.

/// The one there is, or a new one that lives where it is put.
Ref<QuestGuideArrow> QuestManager::arrow()
{
    // The local reference has to come first: `arrow_` is weak and wouldn't keep a new arrow alive
    // until `pointAt` has placed it.
    const Ref<QuestGuideArrow> arrow = arrow_ ? Ref(arrow_.get()) : make<QuestGuideArrow>();
    arrow_ = arrow;
    return arrow;
}

void QuestManager::showQuestGuideArrowBuilding(int pos)
{
    BuildingGrid* plot = _sceneManager.cityManager->innerCity->getBuildingGrid(pos);
    if (!plot)
        return;
    // In the plot's own coordinates: the middle of its upper edge, except for the wall.
    const Point tip = pos == BuildingPosition::WALL ? kWallTip : Point{BuildingGrid::GRID_WIDTH / 2.0, 0};
    arrow()->pointAt(*plot, tip, QuestGuideArrow::DOWN);
}

void QuestManager::showQuestGuideArrow(Container& layer, const DisplayObject& target, int arrowDir)
{
    // Measured in the layer's coordinates, since the arrow is placed relative to the layer. A
    // target at 100, 40 that is 60 wide and 20 high gets its tip at 130, 40 for `DOWN`, otherwise
    // at 130, 60.
    const Rect area = target.bounds(&layer);
    arrow()->pointAt(layer, {area.x + area.width / 2, arrowDir == QuestGuideArrow::DOWN ? area.y : area.y + area.height},
                     arrowDir);
}

void QuestManager::hideQuestGuideArrow()
{
    if (arrow_)
        arrow_->removeFromParent(true);
}

} // namespace game
