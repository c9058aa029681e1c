/*
 * Looks up a kind's row and names icon files: index 7 gives "assets/images/bulletIcon/0007.jpg".
 */
#include "client/vo/BulletVO.h"

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

const RBulletData& BulletVO::rBullet() const { return RBulletData::get(id); }

std::string BulletVO::getBulletIconPath(std::int32_t index)
{
    return "assets/images/bulletIcon/" + Utils::addZero(index) + ".jpg";
}

} // namespace game
