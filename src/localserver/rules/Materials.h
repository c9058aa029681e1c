#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

struct Material {
    int id = 0;
    int quality = 1;

    bool operator==(const Material&) const = default;
};

/// The crafting materials that a player holds.
namespace materials {

/// As messages list them.
Value all(const Player& player);
int count(const Player& player, const Material& material);
void add(Player& player, const Material& material, int change);
void report(Player& player);

} // namespace materials
} // namespace server
