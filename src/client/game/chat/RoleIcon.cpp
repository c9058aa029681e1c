/*
 * Gives an icon the picture that belongs to its portrait number.
 */
#include "client/game/chat/RoleIcon.h"

#include "client/game/hero/HeroIcon.h"

namespace game {

void RoleIcon::made()
{
    Icon::made();
    setSource(HeroIcon::getRoleIconPath(icon_));
}

} // namespace game
