/*
 * Turns pairs of taps into requests to swap two plots. The first tap on a building chooses it and
 * marks it with a green ring; the next one, on a plot or a building, goes to moveBuilding, which
 * refuses the target, sends the request, or just drops the choice. sPos_ carries the choice from
 * one tap to the next and decides how each tap is understood.
 */
#include "client/game/moveBuilding/MoveBuildingContainer.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingData.h"
#include "client/game/city/BuildingEvent.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/GridEvent.h"
#include "client/game/moveBuilding/MBuilding.h"
#include "client/game/moveBuilding/MBuildingView.h"
#include "client/game/moveBuilding/MGrid.h"
#include "client/net/Conn.h"
#include "client/utils/Alerts.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/Localization.h"
#include "protocol/City.h"

namespace game {
namespace {

/// The wall, its tower and the meeting hall stay where they are.
bool isFixed(const BuildingData& data)
{
    return data.isBuilding &&
           (data.id == BuildingID::huiYiShi || data.id == BuildingID::weiQiang || data.id == BuildingID::liaoWangTa);
}

void alert(const char* text) { Alerts::tell($(text)); }

} // namespace

void MoveBuildingContainer::made()
{
    BaseCity::made();
    on(GridEvent::CLICK_GRID, this, &MoveBuildingContainer::clickGrid);
    on(BuildingEvent::CLICK_BUILDING, this, &MoveBuildingContainer::clickBuilding);
    BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    for (const Ref<BuildingData>& data : manager.getBuildingDatas())
        addOrUpdateBuild(data);
    manager.refreshBuildingAni(); // the atlases are there, only nobody has said so here
}

Ref<BuildingGrid> MoveBuildingContainer::createGrid(Ref<Texture> texture, int pos)
{
    return make<MGrid>(std::move(texture), pos);
}
Ref<BaseBuilding> MoveBuildingContainer::createBuilding() { return make<MBuilding>(this); }

void MoveBuildingContainer::removeBuild(int pos)
{
    // The ring hangs on this building's view, so the choice is dropped while the building is still
    // there.
    if (pos == sPos_)
        unchoose();
    BaseCity::removeBuild(pos);
}

void MoveBuildingContainer::clickGrid(Event& event)
{
    if (sPos_)
        moveBuilding(event.data["index"].toInt());
    else
        alert("请先选择一个建筑");
}

void MoveBuildingContainer::clickBuilding(Event& event)
{
    const Ref<BuildingData> data = event.data.native<BuildingData>();
    // An obstacle in another state than STATE_3 can be neither chosen nor a target. One in STATE_3
    // can be a target, but choose() turns it down.
    if (!data->isBuilding && data->state != GarbageState::STATE_3)
        alert(sPos_ ? "不能移动到废虚上" : "废虚不能移动");
    else if (sPos_)
        moveBuilding(data->pos);
    else
        choose(*data);
}

void MoveBuildingContainer::choose(const BuildingData& data)
{
    if (isFixed(data))
        return alert("此建筑不能移动");
    if (!data.isBuilding)
        return alert("请先选择一个建筑");
    sPos_ = data.pos;
    ColorUtil::addColorRing(getBuilding(sPos_)->buildingView, 0x00FF00, 1, 10);
}

void MoveBuildingContainer::moveBuilding(int pos)
{
    // A refusal keeps the choice, so another target can be tapped at once.
    if (const char* reason = refusal(pos))
        return alert(reason);
    // Tapping the chosen building again sends nothing and only clears the choice.
    if (pos != sPos_)
        Conn::send(Protocol::C_SWITCH_BUILDING, Value::object({{"spos", sPos_}, {"epos", pos}}));
    unchoose();
}

/// Why the chosen building can't go there; null when it can.
const char* MoveBuildingContainer::refusal(int pos) const
{
    const Ref<BuildingData> there = getBuilding(pos)->buildingData;
    // An empty plot has no data, so only the check for inside or outside the city applies to it.
    if (there && isFixed(*there))
        return "不能移动到此处";
    if (BuildingPosition::cityOf(pos) != BuildingPosition::cityOf(sPos_))
        return "城内与城外的建筑不能交换位置";
    return nullptr;
}

// Resets sPos_ and uses its old value to find the view whose ring is taken off, so a building has
// to be chosen at this point.
void MoveBuildingContainer::unchoose() { getBuilding(std::exchange(sPos_, 0))->buildingView->setFilter(nullptr); }

} // namespace game
