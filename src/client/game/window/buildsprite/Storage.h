#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// What the storage keeps safe from raiders.
class Storage : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;
};

} // namespace game
