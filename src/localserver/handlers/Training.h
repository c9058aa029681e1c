#pragma once

#include <string_view>

namespace server {

class Player;

/// Heroes train at a place for up to six hours.
namespace training {

/// How much ammunition the next speed-up takes: each of a day one more than the last.
int price(Player& player);
/// Brings an hour's experience at once.
void speedUp(Player& player, std::string_view slot, int ammunition);

} // namespace training
} // namespace server
