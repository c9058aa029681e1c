#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct March;
struct Place;

/// Heroes who are held in a base that isn't their own. Who holds whom stands in the prisoner's own record, as
/// "captor". A cage lists whom its owner holds, with what the game shows of them.
namespace captives {

/// The winners of a fight about a base free who is held there. In a base that wasn't warned by an earlier
/// raid they also catch its hero, if they have a cage: returns his record, else null.
Value afterVictory(World& world, const March& attacker, bool surprise);
/// A hero whose troops were crushed stays behind: returns his uid.
std::string afterDefeat(World& world, March& attacker);

/// As messages carry a captive of a cage.
Value record(const Value& captive);
/// Who is held in the base there, as far as `viewer` can know. The server's own players show him his own and his allies'.
Value heldAt(Player& viewer, const Place& place);

/// The captor lets somebody of his cage go, or has him executed once the time has come.
void free(Player& captor, const Value& uid);
void execute(Player& captor, const Value& uid);

/// An own hero who is held somewhere, or was killed.
Value prisoner(Player& owner, const std::string& uid);
Value fallen(Player& owner, const std::string& uid);
/// For whoever frees an own hero.
void addBounty(Player& owner, Value hero, int amount);
/// Somebody new takes the place of the dead, with a part of what he knew.
void hire(Player& owner, Value hero);
void revive(Player& owner, const std::string& uid);
/// Captors read the owner's new name, too.
void renamed(const Player& owner);

/// The server's own players let their prisoners go after a while, or don't.
void passTime(Player& owner);

} // namespace captives
} // namespace server
