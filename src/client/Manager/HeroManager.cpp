#include "client/Manager/HeroManager.h"

namespace game {

void HeroManager::reset()
{
    heros.clear();
    heroSkillPoint = 0;
}

} // namespace game
