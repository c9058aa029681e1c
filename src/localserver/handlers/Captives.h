#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct March;
struct Place;

/// Heroes who are held in a base that isn't their own.
namespace captives {

/// The winners of a fight about a base free who is held there. In a base that wasn't warned by an earlier
/// raid they also catch its hero, if they have a cage: returns his uid.
std::string afterVictory(World& world, const March& attacker, bool surprise);
/// A hero whose troops were crushed stays behind: returns his uid.
std::string afterDefeat(World& world, March& attacker);
/// Who is held in the base there, as far as `viewer` can know. The server's own players show him only his own.
Value heldAt(Player& viewer, const Place& place);
void revive(Player& player, const std::string& hero);

} // namespace captives
} // namespace server
