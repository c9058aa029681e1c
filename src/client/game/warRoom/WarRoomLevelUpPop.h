#pragma once

#include <functional>

#include "client/baseUI/BasePop.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// What a new level of the war room brings and opens.
class WarRoomLevelUpPop : public BasePop {
public:
    /// `reward`: a row of `levelupReward`.
    WarRoomLevelUpPop(int level, Value reward);

protected:
    void initUI() override;

private:
    void addTitle(const std::string& text);
    /// Cells from left to right, so many in a line.
    void addGrid(const std::vector<Ref<Container>>& cells, int columns);
    void addRewards();
    void addUnlocks();

    const int level_;
    Value reward_;
    Ref<ScrollContainer> column_;
};

} // namespace game
