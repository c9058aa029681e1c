#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Screen.h"

namespace game {

/// Lets a kind of screen load its atlases before it builds its content.
template <class Base> class AssetScreen : public Base {
public:
    /// `group` is a tag of `AssetsTagInXml`.
    explicit AssetScreen(std::string group) : assetsFolderName(std::move(group)) {}

    std::string assetsFolderName;
    bool isLoaded() const { return isLoaded_; } ///< whether the content has been built

protected:
    void initialize() override;
    void loadAssets();
    /// Builds the content. Runs once, when the atlases are there and the screen is still wanted.
    virtual void assetsLoaded() {}

private:
    bool isLoaded_ = false;
};

} // namespace game
