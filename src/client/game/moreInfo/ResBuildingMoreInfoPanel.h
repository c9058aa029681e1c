#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Income and capacity of each level of the selected resource building.
class ResBuildingMoreInfoPanel : public MoreInfoBasePanel {
public:
    /// `key`: what the building yields, a key of `CostData`.
    void updateByObj(const std::string& key);
};

} // namespace game
