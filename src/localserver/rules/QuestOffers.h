#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// The timed quests that the game thinks up.
namespace offers {

/// As messages number them.
enum Kind { Daily = 1, ForAlliance, ForVip };

inline constexpr int kOffered = 5; ///< without VIP
/// How many are offered at a time.
int count(const Player& player, int kind);
/// A new quest, with the columns of its record: its quality decides how long it takes and what it pays.
Value draw(Player& player, int kind);
/// Pays what a record promises.
void pay(Player& player, const Value& quest);
/// Says in a message about quests which kinds may be completed at once.
void addMarks(const Player& player, Value& body);

} // namespace offers
} // namespace server
