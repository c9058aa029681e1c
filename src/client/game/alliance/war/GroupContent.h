#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// The rally platform: the wars of the alliance.
class GroupContent : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;
};

} // namespace game
