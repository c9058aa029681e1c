/*
 * Keeps a player's pieces as a list in the saved state, and the room for them as a number beside
 * it. Adding doesn't look at that room, so callers have to ask isFull() themselves.
 */
#include "localserver/rules/Equipment.h"

#include <algorithm>

#include "localserver/rules/Player.h"

namespace server::equipment {

namespace {
constexpr const char* kPieces = "equips";
constexpr const char* kPlaces = "storeSize";
} // namespace

Value all(const Player& player)
{
    const Value& pieces = player.state[kPieces];
    return pieces.isList() ? pieces : Value::list();
}

Value find(const Player& player, const Value& uid)
{
    for (const Value& piece : all(player).items())
        if (piece["uid"].equals(uid))
            return piece;
    return {};
}

void add(Player& player, const Value& piece) { player.list(kPieces).push(piece); }

void remove(Player& player, const Value& piece)
{
    // Pieces are compared with is(), not by uid, so pass what find() or all() returned. A new list
    // replaces the saved one.
    Value left = Value::list();
    for (const Value& other : all(player).items())
        if (!other.is(piece))
            left.push(other);
    player.state.set(kPieces, left);
}

int places(const Player& player) { return player.state.read()[kPlaces].toInt(); }

// With 75 places, asking for 85 saves 80.
void setPlaces(Player& player, int places) { player.state.set(kPlaces, std::min(places, kMostPlaces)); }

bool isFull(const Player& player) { return std::ssize(player.state.read()[kPieces].items()) >= places(player); }

} // namespace server::equipment
