#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class Player;
class World;
struct March;

/// Warns players of marches that come to them.
namespace watchTower {

/// Records of everything that is on its way to a player.
Value list(World& world, const Player& player);
/// What the tower sees of one march, by its level; null for one that doesn't come here.
Value details(World& world, const Player& player, const std::string& march);

void changed(World& world, const March& march);
/// It will not come.
void end(World& world, const March& march);

} // namespace watchTower
} // namespace server
