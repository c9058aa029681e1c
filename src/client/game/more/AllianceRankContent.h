/*
 * Supplies what differs for the alliance tab: the message to ask with, the reply to wait for and
 * the texts. RankContent calls these hooks itself.
 */
#pragma once

#include "client/game/more/RankContent.h"

namespace game {

/// Alliances by their power.
class AllianceRankContent : public RankContent {
public:
    using RankContent::RankContent;

protected:
    int reply() const override;
    void request() const override;
    std::string hint() const override;
    std::string total(const Value& number) const override;
    std::string ownRank(const Value& rank) const override;
    std::string nameOf(const Value& entry) const override;
};

} // namespace game
