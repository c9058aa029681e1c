#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// What is given once for what a player has reached, and to VIPs each day.
namespace milestones {

enum Kind { Halls = 1, Survivors = 2, Vip = 3 };
enum Status { NotReached, Waiting, Collected };

int statusOf(Player& player, int kind, int level);
/// As messages carry them.
Value list(Player& player, int kind);
void collect(Player& player, int kind, int level);

} // namespace milestones
} // namespace server
