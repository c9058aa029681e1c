#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

/// What a building yields and stores, alone and with all others of its type.
class Resource : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

    /// The `CostData` key of what a building type yields; null for other types.
    static const char* keyOf(int buildingId);

protected:
    void made() override;

private:
    Value rows(int buildingId, const char* key) const;
    void showInfo() override;
    void getMore();
};

} // namespace game
