#pragma once

namespace server {

class Player;

/// A small item for whoever stays, each after a longer wait.
namespace onlineReward {

void begin(Player& player);
void report(Player& player);
void collect(Player& player);

} // namespace onlineReward
} // namespace server
