#pragma once

#include <vector>

#include "localserver/world/Land.h"
#include "localserver/world/March.h"

namespace server {

class Player;
class Tables;
class World;

/// Fights. Each side has a strength; the stronger one wins, and a draw goes to the defender.
namespace battles {

struct Outcome {
    bool won = false;                          ///< by the attacker
    double attackerLoss = 0, defenderLoss = 0; ///< shares of the units
};
/// With r, the weaker strength as a part of the stronger: the winner loses r² / 2, the loser 1 - r / 2.
Outcome fight(double attack, double defence);

/// For a tile that another march holds. The loser goes home.
bool againstMarch(World& world, March& attacker, March& defender);
/// For a player's base, or one that the server made. The winners take what they can carry.
void againstBase(World& world, March& attacker, const std::vector<March*>& allies = {});
/// The highest level of those that a player has beaten; he may go for the next one.
int beatenHordes(const Player& player);
void againstHorde(World& world, March& attacker);
/// For an elite boss. Each attack wears it down.
void againstBoss(World& world, March& leader, const std::vector<March*>& allies);
/// The dead who live at a resource point, by their rows in `monster`.
struct Guards {
    double strength = 0;
    Troops troops;
};
Guards guardsOf(const Tables& tables, const Thing& point);
/// Who beats them has the point.
bool againstGuards(World& world, March& attacker, const Guards& guards);

} // namespace battles
} // namespace server
