#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// Leads to the figures of the building's levels.
class CommonContent : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showInfo() override;
};

} // namespace game
