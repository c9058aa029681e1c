#pragma once

#include "rules/Cost.h"
#include "rules/Figures.h"

namespace rules {

/// What research, heroes, equipment, boosts, VIP and buildings improve.
enum class Bonus {
    FoodIncome, // in the order of `Resource`
    WaterIncome,
    WoodIncome,
    IronIncome,
    MoneyIncome,
    Upkeep, ///< food that troops don't eat
    ConstructionSpeed,
    ResearchSpeed,
    TroopSpeed,
    TrapSpeed,
    CraftSpeed,
    RepairSpeed,
    Learning, ///< of survivors in training
    MarchSpeed,
    TroopSize,
    TroopLoad, ///< beside what the hero's pieces add, see `Heroes.h`
    GatheringSpeed,
    FuelGatheringSpeed,
    Finds, ///< where troops search for things
    Plunder,
    Protection, ///< of resources against plunder
    Repairable, ///< of lost troops
    BattleExperience,
    TroopAttack,
    TroopDefence,
    TroopHealth,
    LightAttack, // the classes of troops in their order
    MotorAttack,
    HeavyAttack,
    SiegeAttack,
    LightDefence,
    MotorDefence,
    HeavyDefence,
    SiegeDefence,
    AttackAtHome,
    DefenceAtHome,
    TrapAttack,
    TrapDefence,
    TrapHealth,
};

inline Bonus incomeBonus(Resource resource) { return static_cast<Bonus>(resource); }

/// What each kind of source adds to a bonus.
struct Shares {
    double vip = 0, building = 0, research = 0, equipment = 0, skill = 0, buff = 0, bodyLab = 0;

    double sum() const { return vip + building + research + equipment + skill + buff + bodyLab; }
};

Shares sharesOf(const Figures& figures, Bonus bonus);
inline double bonusOf(const Figures& figures, Bonus bonus) { return sharesOf(figures, bonus).sum(); }
/// The property of equipment that feeds a bonus; 0 for none.
int propertyOf(Bonus bonus);

} // namespace rules
