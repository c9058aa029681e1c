/*
 * Keeps running totals of a player's fights in his state, one number under each key; add builds on
 * what of reads.
 */
#include "localserver/rules/BattleCounts.h"

#include "localserver/rules/Player.h"

namespace server::battleCounts {

double of(const Player& player, const char* key) { return player.state.read()["battles"][key].toNumber(); }

void add(Player& player, const char* key, std::int64_t more)
{
    player.part("battles").set(key, of(player, key) + static_cast<double>(more));
}

} // namespace server::battleCounts
