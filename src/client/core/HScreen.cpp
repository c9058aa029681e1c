#include "client/core/HScreen.h"

#include "client/App.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/HAssetsManager.h"

namespace game {

void HScreen::initialize()
{
    Screen::initialize();
    loadAssets();
}

void HScreen::loadAssets()
{
    App::sAssets->loadGroup(assetsFolderName, HAssetsManager::SCREEN, this, [this] {
        isLoaded_ = true;
        assetsLoaded();
    });
}

void HScreen::onBackButton()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    dispatchWith("complete");
}

} // namespace game
