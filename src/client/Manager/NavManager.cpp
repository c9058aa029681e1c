#include "client/Manager/NavManager.h"

#include "client/core/Navigator.h"
#include "client/game/Game.h"

namespace game {

NavManager::NavManager() : navigator_(Game::instance ? Game::instance->navigator : nullptr) {}
NavManager::~NavManager() = default;

void NavManager::destoryNav()
{
    if (navigator_)
        navigator_->removeAllScreens();
}

} // namespace game
