#pragma once

#include <string_view>

#include "localserver/Using.h"

namespace server {

class Player;

/// What the store sells: the products of the platform's store, and what each of them brings.
///
/// Some offers stand on ladders: who buys one is offered the next. Limited offers come for three days out of four.
namespace shop {

enum Type { Normal, Limited, Promotion, Special };

/// An offer as the client knows it; null for a product that isn't sold.
Value find(const Player& player, std::string_view pid);
/// All that there are now, wherever the player stands on their ladders.
Value catalogue(const Player& player);
bool isOnSale(const Player& player, const Value& offer);

/// The ladders as they stand now.
Value ranks(const Player& player);
/// The player has bought an offer: its ladder leads on.
void climb(Player& player, const Value& offer);

/// Limited offers begin anew with their time.
void renew(Player& player);
/// The products of all limited offers, and whether they are sold today.
Value limited(const Player& player);
bool limitedOpen();

} // namespace shop
} // namespace server
