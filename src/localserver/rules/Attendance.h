#pragma once

namespace server {

class Player;

/// Whoever signs each day earns points, and items for them.
namespace attendance {

/// Whoever has collected all begins anew on the next day.
void renew(Player& player);
void report(Player& player);
void sign(Player& player);
void collect(Player& player, int id);

} // namespace attendance
} // namespace server
