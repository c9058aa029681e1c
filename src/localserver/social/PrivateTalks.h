#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;

/// Talks between two friends. Each keeps his own copy, with the partner's latest message in a list.
namespace privateTalks {

Value partners(const Player& player);
bool knows(const Player& player, const std::string& partner);
/// What was said with somebody; it counts as read.
void open(Player& player, const std::string& partner);
/// Refuses to write to anybody but a friend.
void say(Player& player, const std::string& to, const std::string& text);
/// Gives a player a line that somebody wrote to him.
void deliver(Player& player, const Value& line);

void markRead(Player& player, const Value& usernames);
void forget(Player& player, const std::string& partner);
/// To the top of the list.
void pin(Player& player, const std::string& partner);

} // namespace privateTalks
} // namespace server
