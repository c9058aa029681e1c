#pragma once

#include <cstdint>

namespace server {

class Player;

/// VIP points make the level, VIP time makes it count. What a level gives stands in `Bonuses.h`.
namespace vip {

void addPoints(Player& player, int points);
/// When his VIP time ends, or has ended.
double end(const Player& player);
void addTime(Player& player, std::int64_t seconds);
/// The first login of a day brings the points that were promised, and more the next day.
void greet(Player& player);

} // namespace vip
} // namespace server
