#pragma once

namespace server {

class Player;

namespace quests {

/// New timed quests of a kind: 1 daily, 2 alliance, 3 VIP.
void renew(Player& player, int type);

} // namespace quests
} // namespace server
