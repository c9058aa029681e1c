/*
 * Sends icons from a building's plot to their places in the HUD and claims the reward when the
 * last one lands. start() picks the kinds and notes their number under the plot's position; each
 * tween ends in arrived(), which counts down. Several plots can be under way at once.
 */
#include "client/game/mainUI/FlyIconLayer.h"

#include <cmath>
#include <vector>

#include "client/Manager/CityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingData.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/InnerCity.h"
#include "client/game/mainUI/MainUI.h"
#include "client/net/Conn.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kSpeed = 500; // layout pixels a second

} // namespace

void FlyIconLayer::made() { setTouchable(false); }

void FlyIconLayer::start(const BuildingData& data)
{
    const auto row = RGarbage::get(data.id);
    const Value rewards = row.reward_resouce();
    std::vector<int> kinds;
    // The list holds pairs, and the first of each is the kind: [1, 500, 3, 200] gives 1 and 3.
    for (std::size_t i = 0; i + 1 < rewards.size(); i += 2)
        if (const int kind = rewards[i].toInt(); kind >= 1 && kind < FlyItem::ITEM_7)
            kinds.push_back(kind);
    // Added without a condition, so at least one icon flies and the claim is sent even if the list
    // is empty.
    kinds.push_back(FlyItem::ITEM_7);

    const BuildingGrid* plot = SceneManager::getInstance().cityManager->innerCity->getBuildingGrid(data.pos);
    const Point from = globalToLocal(plot->localToGlobal({BuildingGrid::GRID_WIDTH / 2.0, BuildingGrid::GRID_HEIGHT / 2.0}));
    // Set before the first flight, since arrived() counts down from it.
    flying_[data.pos] = static_cast<int>(kinds.size());
    for (const int kind : kinds)
        fly(kind, data.pos, from);
}

void FlyIconLayer::fly(int kind, int pos, Point from)
{
    const auto icon = addNew<FlyItem>(kind);
    const Point to = Game::instance->mainUI->rewardPlace(kind);
    icon->moveTo(from.x, from.y);
    // Distance over speed gives each icon the same average pace: 300 across and 400 down are 500,
    // which takes one second.
    Tween::to(icon, std::hypot(to.x - from.x, to.y - from.y) / kSpeed)
        .value(icon->x(), to.x, [icon = icon.get()](double x) { icon->setX(x); })
        .value(icon->y(), to.y, [icon = icon.get()](double y) { icon->setY(y); })
        .ease(Ease::QuadOut)
        .onComplete([this, icon = icon.get(), pos] {
            icon->dispose();
            arrived(pos);
        });
}

void FlyIconLayer::arrived(int pos)
{
    if (--flying_[pos] > 0)
        return;
    // Removes the finished count, then claims once for the whole plot, not per icon.
    flying_.erase(pos);
    Conn::send(Protocol::C_GET_GARBAGE_REWARD, {{"pos", pos}});
}

} // namespace game
