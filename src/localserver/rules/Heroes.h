#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "localserver/Using.h"

namespace server {

class Player;

namespace heroes {

/// As the client numbers them. Whoever is captured or dead can do nothing; the others may also train.
enum State { AtHome, InHospital, OnMission, Captured, Killed };

/// A list; empty before the first login.
const Value& all(const Player& player);
/// The hero with that uid; the main hero for an empty one. Null when there is none.
Value find(const Player& player, std::string_view uid = {});
void report(Player& player, const Value& hero);
/// May raise the level; that of the main hero is the player's own, and brings skill points.
void addExperience(Player& player, int amount, std::string_view uid = {});

/// Sets what a hero has learnt, without the gifts of its levels.
void setExperience(Player& player, Value hero, std::int64_t amount);
/// A name for somebody who joins, and who looks like picture `pic`.
std::string nameFor(Player& player, int pic);

/// For skills that aren't learnt yet.
int skillPoints(const Player& player);
void setSkillPoints(Player& player, int points);

/// Stamina comes back by itself, one point at a time.
int stamina(const Player& player);
void changeStamina(Player& player, int change);

} // namespace heroes
} // namespace server
