#pragma once

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

/// Tells how loyalty or contribution is earned, and what for.
class AllianceStoreHelpPop : public MoreInfoBasePanel {
public:
    static constexpr int ALLIANCE_STORE_HELP_TYPE_LOYALTY = 0;
    static constexpr int ALLIANCE_STORE_HELP_TYPE_CONTRIBUTION = 1;

    void show(int helpType);
};

} // namespace game
