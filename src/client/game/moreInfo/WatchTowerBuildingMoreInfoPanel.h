#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Rows of `moreinfo_watchTower`.
class WatchMoreInfoType {
public:
    static constexpr int Scout = 1;      ///< by the level of the scouting research
    static constexpr int WatchTower = 2; ///< by the level of the building
};

/// What each level of the watch tower, or of scouting, reveals.
class WatchTowerBuildingMoreInfoPanel : public MoreInfoBasePanel {
public:
    /// Fills the panel, with a `WatchMoreInfoType`.
    void updateByType(int type);
};

} // namespace game
