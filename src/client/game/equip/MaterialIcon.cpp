#include "client/game/equip/MaterialIcon.h"

#include "client/utils/Utils.h"

namespace game {

std::string MaterialIcon::getMaterialIconPath(int index)
{
    return "assets/images/materialIcon/" + Utils::addZero(index) + ".png";
}

} // namespace game
