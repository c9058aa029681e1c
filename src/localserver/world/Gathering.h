#pragma once

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct March;

/// Marches at resource points.
namespace gathering {

void start(World& world, March& march);
/// Those who are left go on, and carry less.
void afterFight(World& world, March& march);
/// Loads what was gathered until now, and leaves the point.
void end(World& world, March& march);
double gathered(const March& march);
/// Tells the owner how a gathering stands; past its end, the client forgets it.
void report(Player& player, const March& march);

} // namespace gathering
} // namespace server
