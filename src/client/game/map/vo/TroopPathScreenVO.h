#pragma once

#include <string>
#include <vector>

#include "client/game/map/vo/StartFinishPoint.h"
#include "client/game/map/vo/WorldStaticData.h"
#include "runtime/data/Value.h"

namespace game {

/// The ways of all marches that the map shows, by march.
class TroopPathScreenVO {
public:
    static void initStaticData() {}

    /// Takes a march, in place of an older way of the same one.
    void addPoint(GridPoint, GridPoint, double /*finishPersent*/, double /*totalSecond*/, double /*remainSecond*/,
                  const std::string& /*uid*/, const std::string& /*role*/, const std::string& /*legion*/)
    {
    }
    void removePoint(const std::string& /*uid*/) {}
    std::vector<Value> pathArr() const { return {}; }                 ///< all footprints
    std::vector<Ref<StartFinishPoint>> moveArr() const { return {}; } ///< all ways
    void reset() {}
};

} // namespace game
