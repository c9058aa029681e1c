/*
 * Hands the group of a pop-up to the shared asset manager and reports its end to one callback.
 */
#include "client/textures/LoadAssets.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"

namespace game {

LoadAssets::LoadAssets(std::string group, Object* owner, std::function<void()> callback)
    : assetsFolderName_(std::move(group)), owner_(owner), callback_(std::move(callback))
{
}

void LoadAssets::made()
{
    App::sAssets->loadGroup(assetsFolderName_, HAssetsManager::POP, owner_.get(), [self = Ref<LoadAssets>(this)] {
        self->isLoaded_ = true;
        // Emptied before the call, so the callback and what it captured are let go once it has
        // run.
        if (const auto callback = std::exchange(self->callback_, nullptr))
            callback();
    });
}

void LoadAssets::clearTempAtlas() { App::sAssets->clearTempAtlas(HAssetsManager::POP); }

} // namespace game
