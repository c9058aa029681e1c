#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class BuildingContent;
class SubBuildSprite;

/// The selected building: the action panel, and below it the panel of its type.
class BuildingInfoScreen : public BaseScreen {
public:
    BuildingInfoScreen();

    /// Room for the type's panel, in layout pixels. Set before each panel is made.
    static inline int contentHeight = 0;

    Ref<SubBuildSprite> subSprite;
    Ref<BuildingContent> content;

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void makeContent();
};

} // namespace game
