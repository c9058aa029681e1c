#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"
#include "runtime/display/Geometry.h"

namespace game {

/// The way of one march over the map, in world pixels, with a footprint every few steps.
class StartFinishPoint {
public:
    static constexpr int PATH_CELL_WIDTH = 40;
    static constexpr int PATH_CELL_HEIGHT = 40;
    static inline int pathCellWidthScaled = PATH_CELL_WIDTH; ///< largest distance between footprints
    static inline int pathCellHeightScaled = PATH_CELL_HEIGHT;

    /// Once the map's sizes are known.
    static void initStaticData();
    /// Whether both ends of a march lie on the map.
    static bool isOnMap(const Value& march);

    /// From a march as the server describes it.
    explicit StartFinishPoint(const Value& march);

    const std::string& uid() const { return uid_; }
    const std::string& roleName() const { return roleName_; }
    const std::string& legion() const { return legion_; } ///< the owner's alliance; empty without one
    Point startPoint() const { return startPoint_; }
    Point finishPoint() const { return finishPoint_; }
    double angle() const { return angle_; } ///< clockwise from east
    double totalSecond() const { return totalSecond_; }
    double remainSecond() const { return remainSecond_; }
    double finishPersent() const { return finishPersent_; } ///< share of the way that was done when the record came

    int footprints() const { return footprints_; }
    Point footprint(int index) const;
    /// The footprints that may touch a box: from the first to before the second.
    std::pair<int, int> footprintsIn(const Rect& box) const;

private:
    std::string uid_, roleName_, legion_;
    Point startPoint_, finishPoint_;
    double angle_ = 0, totalSecond_ = 0, remainSecond_ = 0, finishPersent_ = 0;
    int footprints_ = 0;
};

} // namespace game
