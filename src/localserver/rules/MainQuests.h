#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// The quests that lead through the game; what they may ask for stands in the table `quest`.
namespace mainQuests {

/// A quest's state as the client numbers it; one that is missing is not completed.
enum State { Waiting, Collected };

void begin(Player& player);
/// The states, by id.
const Value& states(const Player& player);
/// Those that the player has completed since the last look, with their new state.
Value complete(Player& player);
/// Pays the reward that waits.
void collect(Player& player, int id);

} // namespace mainQuests
} // namespace server
