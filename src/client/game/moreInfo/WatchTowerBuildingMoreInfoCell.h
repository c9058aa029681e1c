#pragma once

#include "client/game/moreInfo/BuildingMoreInfoCell.h"

namespace game {

/// One level, `{level, text, kind}`.
class WatchTowerBuildingMoreInfoCell : public BuildingMoreInfoCell {
protected:
    void updateSub(const Value& obj) override;
};

} // namespace game
