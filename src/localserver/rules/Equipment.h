#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// The pieces that a player owns, worn or not, and the places that they take.
namespace equipment {

inline constexpr int kMostPlaces = 80;

/// A list, empty before the first piece.
Value all(const Player& player);
/// Null when there is none.
Value find(const Player& player, const Value& uid);
void add(Player& player, const Value& piece);
void remove(Player& player, const Value& piece);

int places(const Player& player);
void setPlaces(Player& player, int places);
bool isFull(const Player& player);

} // namespace equipment
} // namespace server
