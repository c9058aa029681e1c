/*
 * Lays out five resource figures in a grid, three above two, and fills them from the role manager.
 * It does so once when made, then on building data and troop moves, except during another login.
 * The food figure also learns whether upkeep exceeds income, which makes it flash.
 */
#include "client/game/mainUI/ResourceBar.h"

#include <cmath>

#include "client/App.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/mainUI/ResourceItem.h"
#include "client/net/Conn.h"
#include "protocol/City.h"
#include "protocol/Map.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kAcross = 90, kDown = 36;

} // namespace

ResourceBar::ResourceBar() = default;
void ResourceBar::made()
{
    Container::made();
    // The type picks the resource, column and row its cell: money, in column 1 and row 1, lands at
    // (90, 36).
    const auto figure = [this](int type, int column, int row) {
        const auto item = addNew<ResourceItem>(type);
        item->moveTo(column * kAcross, row * kDown);
        return item;
    };
    food = figure(0, 0, 0);
    water = figure(1, 1, 0);
    wood = figure(2, 2, 0);
    iron = figure(3, 0, 1);
    money = figure(4, 1, 1);
    refresh();
    for (const int head : {Protocol::S_BUILD_DATA, Protocol::S_TROOP_MOVE}) // troops on their way eat, too
        Conn::onReply(head, this, &ResourceBar::onChange);
}

/// During another login the figures are still the old player's, in part.
void ResourceBar::onChange()
{
    if (!App::inReLogin)
        refresh();
}

void ResourceBar::refresh()
{
    const RoleManager& role = *SceneManager::getInstance().roleManager;
    food->setNegativeGrowth(checkNegativeGrowth());
    food->setNum(role.food());
    water->setNum(role.water());
    wood->setNum(role.wood());
    iron->setNum(role.iron());
    money->setNum(role.money());
}

bool ResourceBar::checkNegativeGrowth()
{
    const PlayerFigures figures;
    const double eaten = rules::upkeepOf(figures, SceneManager::getInstance().bulletManager->getFoodDeplete());
    // Both sides go through num::whole before they are compared, and equal results don't count as
    // negative growth.
    return num::whole(eaten) > num::whole(rules::incomeOf(figures, rules::Food));
}

} // namespace game
