#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "localserver/Using.h"
#include "localserver/rules/Cost.h"
#include "rules/Figures.h"

namespace server {

class Player;

using enum rules::BuildingType;

struct Building {
    int pos = 0;
    int id = 0;
    int lv = 0; ///< 0 while it is first built

    Value record() const;
};

enum class Rubble { Standing, Clearing, Reward, Cleared };

/// The plots of a player's base.
class City {
public:
    explicit City(Player& player) : player_(player) {}

    static bool isPlot(int pos) { return (pos >= 1 && pos <= 27) || (pos >= 101 && pos <= 124); }
    static bool isInner(int pos) { return pos < 100; }

    /// By plot number.
    std::vector<Building> buildings() const;
    std::optional<Building> at(int pos) const;
    void put(const Building& building);
    void clear(int pos);

    int count(int type) const;        ///< at any level
    int highestLevel(int type) const; ///< 0 when there is none
    /// A field of the effects of each built one of a type.
    std::vector<double> effects(int type, int field) const;
    double effect(int type, int field) const; ///< their sum

    /// The rubble's type on a plot; 0 where none ever lay.
    int rubbleType(int pos) const;
    Rubble rubble(int pos) const;
    void setRubble(int pos, Rubble state);
    /// Every plot whose rubble the client must know about.
    Value rubbleRecords() const;
    Value rubbleRecord(int pos) const;
    bool isFree(int pos) const;

    Cost cost(int type, int level) const;
    std::vector<std::pair<int, int>> itemsFor(int type, int level) const; ///< item and count
    bool conditionMet(int type, int level) const;

private:
    Player& player_;
};

} // namespace server
