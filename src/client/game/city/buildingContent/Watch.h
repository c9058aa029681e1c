#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// The watch tower: the marches that come towards the player.
class Watch : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showDetails();
    void showHelp();

    Ref<List> list_;
};

} // namespace game
