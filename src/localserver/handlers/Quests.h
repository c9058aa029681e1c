#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

namespace quests {

/// The states of main quests, by id: 0 when the reward waits, 1 when it was collected.
const Value& mainStates(const Player& player);
/// New timed quests of a kind: 1 daily, 2 alliance, 3 VIP.
void renew(Player& player, int type);

} // namespace quests
} // namespace server
