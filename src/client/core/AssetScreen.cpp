/*
 * Starts loading a screen's atlases when it is initialized, and lets it build its content once
 * they are there.
 */
#include "client/core/AssetScreen.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"

namespace game {

template <class Base> void AssetScreen<Base>::initialize()
{
    Base::initialize();
    loadAssets();
}

template <class Base> void AssetScreen<Base>::loadAssets()
{
    App::sAssets->loadGroup(assetsFolderName, HAssetsManager::SCREEN, this, [this] {
        // Set before the call, so `isLoaded()` is already true inside `assetsLoaded()`.
        isLoaded_ = true;
        assetsLoaded();
    });
}

// The template's bodies are in this source, so another base needs its own line here or it won't
// link.
template class AssetScreen<Screen>;
template class AssetScreen<PanelScreen>;

} // namespace game
