#pragma once

#include <string>
#include <vector>

namespace game {

/// The figures of all levels of the building that is selected in the `BuildingManager`.
class LevelTable {
public:
    LevelTable();

    std::string name;
    int maxLevel = 0;
    std::vector<std::string> labels; ///< the first is power

    double value(int level, int field) const;
    /// Background of a level's row: a constant of `BuildingMoreInfoCell`. The present one is framed in red.
    int kindOf(int level) const;
    /// Fractions are percentages, cut to whole ones.
    static std::string shown(double value);

private:
    int buildingId_, current_;
};

} // namespace game
