#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Explains a topic in a few sections.
class SurvivorMoreInfoPanel : public MoreInfoBasePanel {
public:
    /// `typeId` is a `HeroMoreInfoType`. An unknown one leaves the panel empty.
    void showByID(unsigned typeId);
    static void open(unsigned typeId);
};

} // namespace game
