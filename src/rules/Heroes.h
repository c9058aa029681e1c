#pragma once

#include <functional>
#include <vector>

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

/// How well a hero trains in a scene.
double trainingEfficiency(int power, double sceneLevel);

} // namespace rules
