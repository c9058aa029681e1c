#pragma once

#include <vector>

#include "localserver/Using.h"

namespace server {

class Player;

/// Gives what a table cell lists, as pairs of numbers, and tells the client.
namespace reward {

/// Codes 1 to 5 are the resources, 6 is premium currency.
void resources(Player& player, const Value& cell);
void items(Player& player, const Value& cell, int times = 1);
/// Ids of small items, to choose rewards from.
std::vector<int> smallItems(const Player& player);

} // namespace reward
} // namespace server
