#pragma once

#include <string_view>

namespace server {

class Player;

/// Heroes train at a place for up to six hours.
namespace training {

/// Ammunition brings an hour's experience at once. Each of a day takes one more than the last.
void speedUp(Player& player, std::string_view slot, int ammunition);

} // namespace training
} // namespace server
