#pragma once

#include <string>

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// What the bookshelf does for the survivors' experience.
class Survivor : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void addBlock(const char* picture, const std::string& value, const std::string& text);
};

} // namespace game
