#pragma once

#include <cstdint>

#include "localserver/alliances/Alliance.h"

namespace server {

class LocalServer;
class Player;

/// Boxes that every member of an alliance gets at once, and opens for himself within a day.
namespace gifts {

/// One row of `allianceGift` for everybody.
void give(LocalServer& server, const Alliance& alliance, int gift);
/// What is in it, at once, for somebody who has no alliance.
void giveAlone(Player& player, int gift);
/// A prize for one member: a box of its own with these items, {id, num} each.
void award(Player& player, int gift, const Value& items);
/// What a member pays brings gifts to his alliance, the more at once the better. Small sums add up until one
/// is due.
void bought(Player& buyer, std::int64_t price);

/// How many wait to be opened.
int waiting(const Player& player);
void sendList(Player& player);
void open(Player& player, const std::string& uid);
/// Throws one away, or all with an empty name. Those that wait to be opened stay.
void clear(Player& player, const std::string& uid);

} // namespace gifts
} // namespace server
