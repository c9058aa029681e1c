#pragma once

#include <string>

#include "client/core/ScreenClass.h"
#include "runtime/controls/Screen.h"

namespace game {

/// A screen without a header that loads its atlases before it builds its content.
class HScreen : public Screen {
public:
    /// `group` is a tag of `AssetsTagInXml`.
    explicit HScreen(std::string group) : assetsFolderName(std::move(group)) {}

    std::string assetsFolderName;
    bool isLoaded() const { return isLoaded_; } ///< whether the content has been built
    void onBackButton();

protected:
    void initialize() override;
    void loadAssets();
    /// Builds the content. Runs once, when the atlases are there and the screen is still wanted.
    virtual void assetsLoaded() {}

private:
    bool isLoaded_ = false;
};

} // namespace game
