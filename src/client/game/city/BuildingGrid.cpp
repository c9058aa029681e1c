/*
 * Stands for one plot and tells by a mask whether a point hits it. Its own picture is invisible
 * except when a tap on the empty plot lights it up, which also sends a GridEvent. It takes no
 * touches itself: BaseCity asks accurateHittest() and then calls accurateTouchEvent(). While
 * something is being built here, it also holds the view of the level.
 */
#include "client/game/city/BuildingGrid.h"

#include <cmath>
#include <utility>

#include "client/game/city/BuildingData.h"
#include "client/game/city/BuildingLevel.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/GridEvent.h"
#include "client/utils/ColorUtil.h"

namespace game {
namespace {

constexpr double kLit = 0.2;

HitHelper maskOf(int index)
{
    if (index == BuildingPosition::WALL)
        return {AccurateHitTester::wallMask, AccurateHitTester::ww, AccurateHitTester::wh};
    return {AccurateHitTester::buildingMask, AccurateHitTester::bw, AccurateHitTester::bh};
}

} // namespace

BuildingGrid::BuildingGrid(Ref<Texture> texture, int index)
    : hitHelp(maskOf(index)), index_(index), cityType_(BuildingPosition::cityOf(index)), bg_(make<Image>(std::move(texture)))
{
}

void BuildingGrid::made()
{
    GRID_WIDTH = static_cast<int>(bg_->width());
    GRID_HEIGHT = static_cast<int>(bg_->height());
    setTouchable(false);
    setLit(false);
    add(bg_);
}

bool BuildingGrid::accurateHittest(Point global) const
{
    // The mask is read in the picture's own coordinates, so the town's scale and position have to
    // be taken out first.
    const Point local = bg_->globalToLocal({std::trunc(global.x), std::trunc(global.y)});
    return hitHelp.hitTest(static_cast<int>(local.x), static_cast<int>(local.y));
}

void BuildingGrid::accurateTouchEvent()
{
    if (hasBuilding)
        return;
    setLit(true);
    sendClick();
    // If no filter was put on, the callback can't be counted on, so the light goes out here.
    if (!ColorUtil::addFilter(this, [this] { setLit(false); }))
        setLit(false);
}

void BuildingGrid::sendClick()
{
    GridEvent event(Value::object({{"index", index_}, {"cityType", cityType_}}));
    dispatch(event);
}

void BuildingGrid::setLit(bool lit) { bg_->setAlpha(lit ? kLit : 0); }

void BuildingGrid::updateLevelView(const BuildingData& data)
{
    if (buildingLevel_)
        buildingLevel_->updateLevel(data);
    else
        buildingLevel_ = createLevel(data);
    add(buildingLevel_); // what stands here may have come anew
}

void BuildingGrid::removeLevelView()
{
    // The member is emptied, so the next updateLevelView() makes a new view.
    if (const auto level = std::exchange(buildingLevel_, nullptr))
        level->dispose();
}

Ref<BuildingLevel> BuildingGrid::createLevel(const BuildingData& data) const { return make<BuildingLevel>(data); }

} // namespace game
