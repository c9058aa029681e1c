#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;
class World;
struct March;

/// Resources on their way to an ally. They are marches without troops.
namespace caravans {

/// Amounts by `Resource`.
using Load = std::array<std::int64_t, 5>;

/// Seconds from the player's base to an ally's.
std::int64_t seconds(const Player& player, const std::string& ally);
/// Takes the load out of the stock; what the network centre's tax leaves of it sets off.
void send(Player& player, const std::string& ally, const Load& load);
/// From a resident: nothing is taken, and it is there within minutes.
void send(LocalServer& server, const std::string& resident, Player& ally, const Load& load);

void arrive(World& world, March& march);

} // namespace caravans
} // namespace server
