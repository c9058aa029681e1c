/*
 * Both bars cancel alike: the job is given up under its own notifier type, then the nav manager
 * closes the window.
 */
#include "client/game/city/buildingContent/ProductionBars.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/pushNotifier/Notifier.h"

namespace game {

void BulletCDSBar::cancel()
{
    giveUp(Notifier::TYPE_BULLETS);
    SceneManager::getInstance().navManager->destoryNav();
}

void WallCDSBar::cancel()
{
    giveUp(Notifier::TYPE_TRAP);
    SceneManager::getInstance().navManager->destoryNav();
}

} // namespace game
