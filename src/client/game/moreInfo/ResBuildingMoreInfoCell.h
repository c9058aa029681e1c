#pragma once

#include "client/game/moreInfo/BuildingMoreInfoCell.h"

namespace game {

/// A level (`level`, `kind`) with its `income` and `capacity`.
class ResBuildingMoreInfoCell : public BuildingMoreInfoCell {
protected:
    void updateSub(const Value& obj) override;
};

} // namespace game
