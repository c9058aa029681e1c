#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// The network centre of a player without an alliance: what one is good for.
class NetworkContentNoAlliance : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;
};

} // namespace game
