#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

class TechVO;

/// What each level of a research gives.
class TechMoreInfoPanel : public MoreInfoBasePanel {
public:
    void updateByObj(const TechVO& tech);
    /// Shows the levels of a research; scouting has its own table.
    static void open(const TechVO& tech);
};

} // namespace game
