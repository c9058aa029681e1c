/*
 * Adds up what a hero is worth with his pieces, and rates how well he trains. heroFigures makes
 * the totals that powerOf turns into one number; trainingEfficiency sets that power against the
 * level of a scene, and its result feeds both trainingExperience and ratingOf. The functions keep
 * no state, so callers pass the results along themselves.
 */
#include "rules/Heroes.h"

#include <algorithm>
#include <cmath>

#include "rules/Bonuses.h"
#include "runtime/data/Numbers.h"

namespace rules {

HeroFigures heroFigures(const HeroFigures& level, const std::vector<Piece>& worn, const std::function<double(int)>& property)
{
    // Asks whether a one-handed piece is in the given place; an empty place or a two-handed piece
    // gives false.
    const auto oneHanded = [&worn](int place) {
        return std::any_of(worn.begin(), worn.end(),
                           [place](const Piece& piece) { return piece.place == place && !piece.isTwoHanded; });
    };
    const double weapons = oneHanded(1) && oneHanded(2) ? 0.8 : 1; // two of them get in each other's way
    HeroFigures hero = level;
    for (const Piece& piece : worn) {
        hero.attack += piece.gives.attack;
        hero.defence += piece.gives.defence;
        hero.health += piece.gives.health;
        // Only the damage of pieces is scaled: one-handed weapons of 10 and 20 add 24. The hero's
        // own damage and the random properties count in full.
        hero.minDamage += weapons * piece.gives.minDamage;
        hero.maxDamage += weapons * piece.gives.maxDamage;
        hero.load += piece.gives.load;
        hero.troopLoad += piece.gives.troopLoad;
    }
    hero.attack += property(1);
    hero.defence += property(3);
    // Health is the one figure that its property multiplies, so this must follow the loop: 100 of
    // his own, 50 from pieces and 0.1 give 165.
    hero.health *= 1 + property(39);
    hero.minDamage += property(33);
    hero.maxDamage += property(34);
    hero.load += property(40);
    hero.troopLoad += property(8);
    return hero;
}

int powerOf(const HeroFigures& hero)
{
    // Defence counts double and any fraction rounds up: attack 10.2, defence 5, health 100, load
    // 1000 and damage 4 to 8 make 34.2, so 35. The load of the troops isn't counted.
    return rt::num::saturate(std::ceil(hero.attack + 2 * hero.defence + 0.1 * hero.health + 0.001 * hero.load +
                                       0.25 * (hero.minDamage + hero.maxDamage)));
}

// Scene levels below 1 count as 1, which also avoids dividing by 0. Power 90 in a scene of 100
// gives 0.9; power 300 stops at 1.2.
double trainingEfficiency(int power, double sceneLevel) { return std::clamp(power / std::max(1.0, sceneLevel), 0.5, 1.2); }

double trainingExperience(const Figures& figures, double sceneExperience, double efficiency)
{
    return sceneExperience * (1 + bonusOf(figures, Bonus::Learning)) * efficiency;
}

// The hall is needed for any place, VIP only beyond the first: hall 5 without VIP opens place 1
// but not 2.
bool canTrain(int place, int hall, int vip) { return hall >= kTrainingLevel && (place == 1 || vip >= kTrainingLevel); }

int ratingOf(double efficiency)
{
    // Finds the first threshold above the efficiency and steps back one, so a value equal to a
    // threshold earns its rating: 0.9 gives 1, and 1.2 gives 3. kRatings must stay ascending, and
    // its last value within the cap of trainingEfficiency, or the top rating is out of reach.
    const auto above = std::upper_bound(kRatings.begin(), kRatings.end(), efficiency);
    return std::max(0, static_cast<int>(above - kRatings.begin()) - 1);
}

} // namespace rules
