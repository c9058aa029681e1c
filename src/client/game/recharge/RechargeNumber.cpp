/*
 * Rebuilds the whole row on each call, with every picture placed where the one before it ends;
 * "1,234" takes five pictures.
 */
#include "client/game/recharge/RechargeNumber.h"

#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

void RechargeNumber::setNum(int number)
{
    num_ = number;
    removeChildren(true);
    double x = 0;
    for (const char sign : useComma ? Utils::numFormat(number) : std::to_string(number)) {
        const auto picture = MapUIUtils::createImage(sign == ',' ? "comma" : texturePrefixName + sign, this, atlasName);
        picture->setX(x);
        x += picture->width();
    }
}

} // namespace game
