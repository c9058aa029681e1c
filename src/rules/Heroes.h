#pragma once

#include <array>
#include <functional>
#include <vector>

#include "rules/Figures.h"

namespace rules {

/// What a hero is worth by himself, or what his level or one of his pieces adds.
struct HeroFigures {
    double attack = 0, defence = 0, health = 0, minDamage = 0, maxDamage = 0;
    double load = 0, troopLoad = 0; ///< the latter as a share of what the troops carry
};

struct Piece {
    HeroFigures gives; ///< at its quality
    int place = 0;     ///< weapons have the first two
    bool isTwoHanded = false;
};

/// `property` gives the sum of a random property over the pieces.
HeroFigures heroFigures(const HeroFigures& level, const std::vector<Piece>& worn, const std::function<double(int)>& property);
int powerOf(const HeroFigures& hero);

// Training.

/// Least level of the meeting hall; and of VIP, for the second place.
inline constexpr int kTrainingLevel = 5;
/// Places count from 1; `vip` is 0 while it doesn't run.
bool canTrain(int place, int hall, int vip);
/// How well a hero trains in a scene.
double trainingEfficiency(int power, double sceneLevel);
/// What he learns in an hour, before it is rounded.
double trainingExperience(const Figures& figures, double sceneExperience, double efficiency = 1);

/// The least efficiency of each rating, from C to S.
inline constexpr std::array<double, 4> kRatings{0, 0.7, 1, 1.2};
int ratingOf(double efficiency); ///< its place among them

} // namespace rules
