#pragma once

#include <optional>

#include "client/baseUI/BasePop.h"
#include "client/game/activity/ActivityRewards.h"

namespace game {

/// What the places in an event's ranking win: all of them, or the one that somebody has reached.
class PeRankRewardsPop : public BasePop {
public:
    explicit PeRankRewardsPop(int id, std::optional<RankRow> rank = std::nullopt);

protected:
    void initUI() override;

private:
    Ref<Label> createText() const;
    Value groups() const;
    Value groupOf(int rank) const;

    int _id;
    std::optional<RankRow> _rank;
};

} // namespace game
