#pragma once

#include "localserver/rules/Cost.h"

namespace server {

class Player;

/// Fractions that research, heroes, equipment, buffs and VIP add.
namespace bonus {

double research(const Player& player, int id);
double skill(const Player& player, int id);
double equipment(const Player& player, int property); ///< those that count for the whole base
double buff(const Player& player, int id);
/// For a time after an execution; a field of the body lab's effects.
double bodyLab(const Player& player, int field);
/// Milliseconds for which that lasts.
double bodyLabLeft(const Player& player);
void startBodyLab(Player& player, std::int64_t milliseconds);
double vip(const Player& player, const char* column);

double buildSpeed(const Player& player);
double researchSpeed(const Player& player);
double troopSpeed(const Player& player);
double trapSpeed(const Player& player);
double healSpeed(const Player& player);
double income(const Player& player, Resource resource);
/// What makes the traps on the wall stronger.
double trapStrength(const Player& player);
/// The part of what a beaten base doesn't protect that the winner may take.
double plunder(const Player& player);
/// The part of the lost troops that can be repaired.
double repairable(const Player& player);
/// How much more a hero learns from a battle.
double battleExperience(const Player& player);
/// How much more is found where troops search for things.
double finds(const Player& player);
/// Food that all troops eat in an hour, on the average since then.
double upkeep(const Player& player, std::int64_t since);

/// The same on the average since a moment, for what ran out in between.
double buff(const Player& player, int id, std::int64_t since);
double vip(const Player& player, const char* column, std::int64_t since);
double income(const Player& player, Resource resource, std::int64_t since);

/// Seconds in which a job may be finished free of charge.
int freeSeconds(const Player& player);
bool vipActive(const Player& player);

/// A time after its bonuses, in whole seconds.
std::int64_t shorten(double seconds, double bonus);

} // namespace bonus
} // namespace server
