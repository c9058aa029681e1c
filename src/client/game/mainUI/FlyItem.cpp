/*
 * Picks a reward's picture by its type number; a 45 wide one gets pivot 22, not 22.5.
 */
#include "client/game/mainUI/FlyItem.h"

#include <cmath>
#include <string>

#include "client/textures/LoadTexture.h"

namespace game {

FlyItem::FlyItem(int type) : Image(LoadTexture::getTexture("garbageReward/icon_" + std::to_string(type))), type(type)
{
    setPivot(std::trunc(width() / 2), std::trunc(height() / 2));
}

} // namespace game
