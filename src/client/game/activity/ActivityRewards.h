#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// A resource by its code, or an item.
struct EventReward {
    bool isItem = false;
    std::int32_t resType = 0, resNum = 0;
    std::int32_t itemId = 0;
    std::int32_t num = 1;
};

/// What so many points win.
struct PointsReward {
    double needPoint = 0;
    bool isshow = false; ///< its worth is told
    EventReward reward;
};

/// What a place in the ranking wins.
struct RankReward {
    std::string rank;
    std::vector<EventReward> rewards;
};

/// A part of the bar of points, from one threshold to the next.
struct BarSegment {
    double min = 0, max = 0;
    double percent = 0; ///< of the bar's length, 0 to 1
};

/// One place in a ranking.
struct RankRow {
    std::string name;
    std::string allianceName; ///< the city that it plays on
    std::string allianceAbb;
    int rank = 0; ///< from 1

    /// "[ABC]Zed"
    std::string title() const { return (allianceAbb.empty() ? "" : "[" + allianceAbb + "]") + name; }

    explicit RankRow(const Value& row)
        : name(row["name"].toText()), allianceName(row["cname"].toText()), allianceAbb(row["sTap"].toText()),
          rank(row["rank"].toInt())
    {
    }
    /// The periods of a ranking as groups of a list, without the empty ones. The rows are for the constructor.
    static Value groups(const Value& periods);
};

} // namespace game
