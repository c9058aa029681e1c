/*
 * Starts loading the screen's asset group after the base class is initialized, and sets isLoaded_
 * before assetsLoaded() runs.
 */
#include "client/core/HPanelScreen.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"

namespace game {

void HPanelScreen::initialize()
{
    PanelScreen::initialize();
    loadAssets();
}

void HPanelScreen::loadAssets()
{
    App::sAssets->loadGroup(assetsFolderName, HAssetsManager::SCREEN, this, [this] {
        isLoaded_ = true;
        assetsLoaded();
    });
}

} // namespace game
