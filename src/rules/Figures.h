#pragma once

#include <cstdint>
#include <map>
#include <vector>

namespace rules {

/// Types of buildings that the rules name.
enum BuildingType {
    MeetingHall = 1,
    Bookshelf = 2,
    Workbench = 3,
    Laboratory = 4,
    Wall = 5,
    Bed = 6,
    Hospital = 7,
    WatchTower = 8,
    Prison = 9,
    RadioStation = 10,
    Warehouse = 11,
    NetworkCentre = 12,
    VehiclePlant = 13,
    VegetableField = 14,
    RainCollector = 15,
    WoodSaw = 16,
    Smelter = 17,
    RallyPoint = 19,
    BodyLab = 20
};

/// Units by the id of their row.
using Troops = std::map<std::int32_t, std::int32_t>;

/// A row of troops, as far as marches need it.
struct Unit {
    double speed = 0, load = 0, upkeep = 0;
};

/// What client or server knows of a player, in plain numbers: the rules are worked out from it alone.
/// What he doesn't have is 0.
class Figures {
public:
    // At the levels that he has reached
    virtual double research(int id) const = 0;
    virtual double skill(int id) const = 0;
    /// A field of the effects of each building of a type that stands.
    virtual std::vector<double> building(int type, int field) const = 0;

    // Properties of equipment
    virtual double equipment(int property) const = 0; ///< worn by all heroes, where it counts for the whole base
    virtual double worn(int property) const = 0;      ///< by the hero who leads the troops

    // What runs for a time
    virtual double buff(int id) const = 0;
    virtual double vip(const char* column) const = 0;
    virtual bool isBodyLabOn() const = 0;

    virtual Unit unit(int id) const = 0;

protected:
    ~Figures() = default;
};

/// The sum of a field over the buildings of a type, each cut to a whole number.
double wholeOf(const Figures& figures, int building, int field);

} // namespace rules
