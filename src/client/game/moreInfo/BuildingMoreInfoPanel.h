#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// What each level of the selected building gives.
class BuildingMoreInfoPanel : public MoreInfoBasePanel {
protected:
    void setChildrenPosition() override;
};

} // namespace game
