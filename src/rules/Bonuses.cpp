/*
 * Works out how much a player's bonuses come to, from one table that says which sources feed which
 * bonus. sharesOf walks the table, asks Figures for the value of each source named there and keeps
 * the kinds apart; bonusOf in the header adds them into one number. propertyOf reads the same
 * table the other way, to find the equipment property behind a bonus. Nothing is stored between
 * calls, so a result is as fresh as the Figures passed in.
 */
#include "rules/Bonuses.h"

#include <numeric>
#include <utility>

#include "runtime/data/Numbers.h"

namespace rules {

namespace {

/// What feeds a bonus, by ids of the tables.
struct Source {
    // Null means that VIP doesn't feed the bonus. In the other members 0 means the same, so no
    // real id, building type or field here may be 0.
    const char* vip = nullptr; ///< column
    // The type is a BuildingType and the field one of its effects; type 0 is free to mean none
    // because the types count from 1.
    struct {
        int type, field;
    } building = {};
    int research = 0;
    int equipment = 0; ///< worn by anybody
    int worn = 0;      ///< by the hero who leads
    int skill = 0;
    int buff = 0;
    // Counts only while Figures says that the body lab is on.
    int bodyLab = 0; ///< field of its effects
};

/// A bonus that two boosts or columns feed has two lines.
constexpr std::pair<Bonus, Source> kSources[] = {
    {Bonus::FoodIncome, {.vip = "food", .research = 20, .equipment = 9, .skill = 2, .buff = 1}},
    {Bonus::WaterIncome, {.vip = "water", .research = 23, .equipment = 12, .skill = 16, .buff = 2}},
    {Bonus::WoodIncome, {.vip = "wood", .research = 22, .equipment = 10, .skill = 9, .buff = 3}},
    {Bonus::IronIncome, {.vip = "iron", .research = 21, .equipment = 11, .skill = 10, .buff = 4}},
    {Bonus::MoneyIncome, {.vip = "money", .equipment = 13, .skill = 15, .buff = 5}},
    {Bonus::Upkeep, {.buff = 6}},
    {Bonus::ConstructionSpeed, {.research = 19, .equipment = 24, .skill = 3, .buff = 12}},
    {Bonus::ResearchSpeed, {.building = {Laboratory, 1}, .equipment = 23, .skill = 4, .buff = 13}},
    {Bonus::TroopSpeed, {.building = {Bed, 3}, .research = 2, .skill = 5, .buff = 14}},
    {Bonus::TrapSpeed, {.research = 28, .skill = 6}},
    {Bonus::CraftSpeed, {.vip = "recycle_speed", .building = {Workbench, 1}, .equipment = 29}},
    {Bonus::RepairSpeed, {.building = {Hospital, 2}, .equipment = 30}},
    {Bonus::Learning, {.building = {Bookshelf, 1}}},
    {Bonus::MarchSpeed, {.vip = "marching_speed", .research = 25, .worn = 5, .skill = 19, .buff = 19, .bodyLab = 4}},
    {Bonus::TroopSize, {.worn = 25, .buff = 20}},
    {Bonus::TroopLoad, {.research = 24, .skill = 7}},
    {Bonus::GatheringSpeed, {.research = 11, .worn = 6, .skill = 22, .buff = 21}},
    {Bonus::FuelGatheringSpeed, {.worn = 7}},
    {Bonus::Finds, {.research = 13}},
    {Bonus::Plunder, {.research = 12}},
    {Bonus::Protection, {.research = 16, .buff = 11}},
    {Bonus::Repairable, {.research = 17}},
    {Bonus::BattleExperience, {.building = {Bookshelf, 1}, .research = 10}},
    {Bonus::TroopAttack, {.vip = "troop_attack", .research = 9, .buff = 7, .bodyLab = 1}},
    {Bonus::TroopAttack, {.vip = "troop_hit", .buff = 17}},
    {Bonus::TroopDefence, {.research = 8, .buff = 18, .bodyLab = 2}},
    {Bonus::TroopHealth, {.vip = "troop_hp", .research = 7, .worn = 22, .skill = 21, .buff = 8, .bodyLab = 3}},
    {Bonus::LightAttack, {.research = 3, .worn = 14, .skill = 8}},
    {Bonus::MotorAttack, {.research = 4, .worn = 16, .skill = 17}},
    {Bonus::HeavyAttack, {.research = 5, .worn = 15, .skill = 14}},
    {Bonus::SiegeAttack, {.research = 6, .worn = 17, .skill = 11}},
    {Bonus::LightDefence, {.worn = 18, .skill = 20}},
    {Bonus::MotorDefence, {.worn = 20, .skill = 20}},
    {Bonus::HeavyDefence, {.worn = 19, .skill = 20}},
    {Bonus::SiegeDefence, {.worn = 21, .skill = 20}},
    {Bonus::AttackAtHome, {.research = 18}},
    {Bonus::DefenceAtHome, {.research = 15, .buff = 15}},
    {Bonus::TrapAttack, {.research = 14, .equipment = 26, .skill = 18, .buff = 16}},
    {Bonus::TrapDefence, {.research = 27, .equipment = 27}},
    {Bonus::TrapHealth, {.research = 26, .equipment = 28}},
};

// The start must be 0.0: with a plain 0 the running sum would be an int, and 0.5 and 0.75 would
// add up to 0. No buildings give 0.
double sumOf(const std::vector<double>& effects) { return std::accumulate(effects.begin(), effects.end(), 0.0); }

} // namespace

// Returns fractions to be added together, not multiplied: 0.1 from VIP and 0.2 from a buff make
// about 0.3. A bonus without a line in the table gives zeros.
Shares sharesOf(const Figures& figures, Bonus bonus)
{
    Shares shares;
    for (const auto& [fed, from] : kSources) {
        // The walk goes on after a hit, because a bonus may have two lines. TroopAttack gets its
        // VIP share from troop_attack plus troop_hit, and its buff share from 7 plus 17.
        if (fed != bonus)
            continue;
        shares.vip += from.vip ? figures.vip(from.vip) : 0;
        // Several buildings of a type add up: three beds with 0.1 each in field 3 give TroopSpeed
        // about 0.3.
        shares.building += from.building.type ? sumOf(figures.building(from.building.type, from.building.field)) : 0;
        shares.research += from.research ? figures.research(from.research) : 0;
        shares.equipment += from.equipment ? figures.equipment(from.equipment) : 0;
        // What the leading hero wears goes into the same share as equipment that counts for the
        // whole base.
        shares.equipment += from.worn ? figures.worn(from.worn) : 0;
        shares.skill += from.skill ? figures.skill(from.skill) : 0;
        shares.buff += from.buff ? figures.buff(from.buff) : 0;
        // The condition takes in both the field and the switch, so an idle body lab adds 0
        // whatever its buildings offer.
        shares.bodyLab += from.bodyLab && figures.isBodyLabOn() ? sumOf(figures.building(BodyLab, from.bodyLab)) : 0;
    }
    return shares;
}

// Stops at the first line of the bonus, so a property must stand in that line to be found.
// MarchSpeed gives 5 from worn, FoodIncome 9 from equipment, and Upkeep 0. No line has both kinds;
// if one did, worn would win.
int propertyOf(Bonus bonus)
{
    for (const auto& [fed, from] : kSources)
        if (fed == bonus)
            return from.worn ? from.worn : from.equipment;
    return 0;
}

// Declared in `Figures.h`. The cut comes before the adding, so two buildings with 1.5 each give 2,
// not 3.
double wholeOf(const Figures& figures, int building, int field)
{
    double sum = 0;
    for (const double effect : figures.building(building, field))
        sum += rt::num::whole(effect);
    return sum;
}

} // namespace rules
