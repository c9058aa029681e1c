#pragma once

#include <cstdint>
#include <string>

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct Alliance;
struct March;
struct Resident;

/// What the members of an alliance learn of each other's fights: the rallies that they have called, and who comes to
/// attack one of them. A war is a march and lasts as long as that goes there, so nothing of it is stored.
namespace wars {

enum Side { Rallies = 1, Defences = 2 };

/// Room for units, and how many are there or on their way.
struct Room {
    std::int64_t most = 0, taken = 0;

    std::int64_t left() const { return most > taken ? most - taken : 0; }
};
/// Of the rally that somebody gathers or leads.
Room roomOfRally(const World& world, const March& rally);
/// For reinforcements in somebody's base.
Room roomOfBase(const World& world, const Resident& host);

/// Whether this march is a war that the player's alliance wages, or has to bear.
bool concerns(const World& world, const March& march, const std::string& username, Side side);
Value list(const World& world, const std::string& username, Side side);
int count(const World& world, const std::string& username);
/// Who helps in a war.
Value details(const World& world, const March& war, Side side);
/// The marches of members, or on them, that will end in a fight.
Value battles(const World& world, const std::string& username, Side side);
/// The troops of allies that stand in the player's base.
void sendGuests(const World& world, const std::string& host);

/// Both lists, whole: at a login, and when somebody has come or gone.
void show(const World& world, const Player& player);
void show(const World& world, const Alliance& alliance);

// Tell the members of a march that has set off, goes on otherwise, or is over.
void begun(const World& world, const March& march);
void changed(const World& world, const March& march);
void slotsChanged(const World& world, const March& rally);
/// `march`: as it was.
void ended(const World& world, const March& march);

} // namespace wars
} // namespace server
