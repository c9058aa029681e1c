#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// Timed bonuses of a base.
namespace buffs {

/// When it ends, or has ended.
double end(const Player& player, int id);
/// Starts a buff, or lets a running one last longer, and tells the client.
void run(Player& player, int id, int seconds);

} // namespace buffs
} // namespace server
