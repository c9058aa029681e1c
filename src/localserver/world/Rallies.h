#pragma once

#include <cstddef>
#include <string>

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct March;

struct Slot;

/// Marches of an alliance that wait for each other at one base and then fight together.
namespace rallies {

/// The rally that a player gathers at home; null without one.
March* of(World& world, const std::string& leader);
/// What a march moves with: the rally that it has joined, once that is on its way, else itself.
const March& wayOf(const World& world, const March& march);
/// The one that he gathers or leads, until it is over; null without one. Nobody has two.
const March* ledBy(const World& world, const std::string& leader);
std::int64_t strengthInUnits(World& world, const March& rally);

inline constexpr std::size_t kFirstSlots = 5, kMostSlots = 50;
bool isTaken(const World& world, const March& rally, const Slot& slot);
/// The place that somebody would take: his own, or one for anyone. Null when there is none.
Slot* slotFor(const World& world, March& rally, const std::string& username);

/// Tells the leader how his rally stands.
void report(World& world, const March& rally);
/// Tells those who go along how far they are.
void reportMembers(World& world, const March& rally);

/// An ally's march has come to the leader's base.
void joined(World& world, March& march);
void setOff(World& world, March& rally);
void reach(World& world, March& rally);

} // namespace rallies
} // namespace server
