#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// What became of marches and scouts, kept for the mail box. Bodies are those of the report mails.
namespace reports {

enum Kind { Scouting = 2, Battle = 3, Gathering = 4, Scouted = 5, Boss = 7 };

void add(Player& player, Kind kind, const Value& body);

/// {id, count} for each pair of a list of numbers.
Value pairs(const Value& list);
/// Amounts by resource name, for a list of codes and amounts.
Value resources(const Value& list);

} // namespace reports
} // namespace server
