#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// Loads the atlases of a pop-up, then calls on once.
///
/// `BasePop::loadAssets` does this and releases them by itself.
class LoadAssets : public Object {
public:
    /// The call is dropped when `owner` ends before.
    LoadAssets(std::string group, Object* owner, std::function<void()> callback);

    const std::string& assetsFolderName() const { return assetsFolderName_; }
    bool isLoaded() const { return isLoaded_; }
    /// Releases the atlases of all pop-ups.
    void clearTempAtlas();

protected:
    void made() override;

private:
    std::string assetsFolderName_;
    Weak<Object> owner_;
    std::function<void()> callback_;
    bool isLoaded_ = false;
};

} // namespace game
