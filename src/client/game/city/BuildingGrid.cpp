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
    : hitHelp(maskOf(index)), _index(index), _cityType(BuildingPosition::cityOf(index)), _bg(make<Image>(std::move(texture)))
{
}

BuildingGrid::~BuildingGrid() = default;

void BuildingGrid::made()
{
    GRID_WIDTH = static_cast<int>(_bg->width());
    GRID_HEIGHT = static_cast<int>(_bg->height());
    setTouchable(false);
    setLit(false);
    add(_bg);
}

bool BuildingGrid::accurateHittest(Point global) const
{
    const Point local = _bg->globalToLocal({std::trunc(global.x), std::trunc(global.y)});
    return hitHelp.hitTest(static_cast<int>(local.x), static_cast<int>(local.y));
}

void BuildingGrid::accurateTouchEvent()
{
    if (hasBuilding)
        return;
    setLit(true);
    sendClick();
    if (!ColorUtil::addFilter(this, [this] { setLit(false); }))
        setLit(false);
}

void BuildingGrid::sendClick()
{
    GridEvent event(Value::object({{"index", _index}, {"cityType", _cityType}}));
    dispatch(event);
}

void BuildingGrid::setLit(bool lit) { _bg->setAlpha(lit ? kLit : 0); }

void BuildingGrid::updateLevelView(const BuildingData& data)
{
    if (_BuildingLevel)
        _BuildingLevel->updateLevel(data);
    else
        _BuildingLevel = createLevel(data);
    add(_BuildingLevel); // what stands here may have come anew
}

void BuildingGrid::removeLevelView()
{
    if (const auto level = std::exchange(_BuildingLevel, nullptr))
        level->dispose();
}

Ref<BuildingLevel> BuildingGrid::createLevel(const BuildingData& data) const { return make<BuildingLevel>(data); }

} // namespace game
