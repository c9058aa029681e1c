#pragma once

#include <vector>

namespace server {

class Player;
class World;
struct March;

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
/// For a point where the dead live.
bool againstGuards(World& world, March& attacker, double strength);

} // namespace battles
} // namespace server
