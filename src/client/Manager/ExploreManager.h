#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// Hero training. It has two slots; the second is for VIPs.
class ExploreManager : public BaseManager {
public:
    bool isLocked(int slot) const;
    /// Opens the training of a slot, or tells what it takes.
    void openExploreHandler(int slot);
    void getExploreInfo(int slot);
    /// The mark on the slot in the town.
    void showOrHideExploreBtn(int slot, bool show);
};

} // namespace game
