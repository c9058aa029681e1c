#pragma once

#include "localserver/world/March.h"
#include "rules/Heroes.h"

namespace server {

class Player;
class Tables;

/// What troops can do under a player and a hero; `hero` is null when none leads them.
namespace army {

/// Seconds from the player's base to a tile: what the game shows before a march sets off.
std::int64_t marchSeconds(const Player& player, const Troops& troops, const Value& hero, const Place& target);
/// The same for the server's own players, whom nothing speeds up.
std::int64_t plainSeconds(const Place& from, const Place& to);
/// The most units of one march.
std::int64_t limit(const Player& player, const Value& hero);
/// Share by which a march gathers faster; fuel has a property of its own.
double gatheringSpeed(const Player& player, const Value& hero, bool isFuel);
/// How much they carry home.
std::int64_t load(const Player& player, const Troops& troops, const Value& hero);
/// How many marches may be out at once.
int slots(const Player& player);

/// Their weight in a fight.
double strength(const Player& player, const Troops& troops, const Value& hero, bool atHome);

/// A hero with what he wears.
using rules::HeroFigures;
HeroFigures figuresOf(const Player& player, const Value& hero);
/// Without equipment and research.
HeroFigures plainFigures(const Tables& tables, const Value& hero);
/// What a hero is worth by himself, as his training counts it.
int heroPower(const Player& player, const Value& hero);

/// The units of a request, if they are at home and no more than `most`.
Troops chosen(Player& player, const Value& list, std::int64_t most);
/// The units of all marches that are out.
Troops away(const Player& player);
/// Tells the client how many of each type are at home, also that there are none.
void report(Player& player);
/// Changes the units at home and tells the client.
void change(Player& player, const Troops& troops, int sign);
/// Places in the repair stations that nobody needs, neither at home nor on his way there.
std::int64_t freeBeds(const Player& player);
/// The repair stations take them in. Each was given a place as it fell, and keeps it whoever came meanwhile.
void hospitalize(Player& player, const Troops& wounded);

} // namespace army
} // namespace server
