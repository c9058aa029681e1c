#pragma once

#include "client/game/moreInfo/WatchTowerBuildingMoreInfoCell.h"

namespace game {

/// What a level of a research gives: `{level, income, type}`.
class TechMoreInfoCell : public WatchTowerBuildingMoreInfoCell {
protected:
    void updateSub(const Value& obj) override
    {
        WatchTowerBuildingMoreInfoCell::updateSub(
            Value::object({{"level", obj["level"]}, {"text", obj["income"]}, {"kind", obj["type"]}}));
    }
};

} // namespace game
