#pragma once

#include <cstdint>

namespace server {

class Player;

/// What a player's profile tells of his fights, by the keys of its message.
namespace battleCounts {

double of(const Player& player, const char* key);
void add(Player& player, const char* key, std::int64_t more);

} // namespace battleCounts
} // namespace server
