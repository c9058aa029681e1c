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

/// As messages and the stock list some of it.
Value record(const Material& material, int count);
int count(const Player& player, const Material& material);
void add(Player& player, const Material& material, int change);
void report(Player& player);

} // namespace materials
} // namespace server
