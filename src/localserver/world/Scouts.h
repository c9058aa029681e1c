#pragma once

#include "localserver/Using.h"
#include "localserver/world/Place.h"

namespace server {

class Player;

/// Scouts look at bases, camps and resource points for a player.
namespace scouts {

inline constexpr int kScouting = 1; ///< the research that reads more out of a report

struct Price {
    std::int64_t seconds = 0, money = 0;
};
/// Refuses a place where there is nothing to see, or that may not be looked at.
Price priceOf(Player& player, const Place& place);
/// The report of what is there now, as far as the player's research reads it.
void look(Player& player, const Place& place);

} // namespace scouts
} // namespace server
