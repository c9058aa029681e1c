#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;

/// Chat rooms: five of a player, a hundred members each. Members are told of every change.
namespace rooms {

/// Ids of those that a player or resident is in.
Value of(const LocalServer& server, const std::string& username);
/// The player's rooms as messages carry them.
Value list(const Player& player);

/// With friends, of whom one at least can come.
void create(Player& player, const std::string& name, const Value& usernames);
void invite(Player& player, const std::string& id, const Value& usernames);
void say(Player& player, const std::string& id, const std::string& text);
/// A resident says something there, a key of the table `msg`.
void answer(const LocalServer& server, const std::string& id, const std::string& resident, const std::string& key);
void sendLines(const Player& player);
/// Tells the others in his rooms.
void renamed(const Player& player);

/// Another member leads when the owner leaves.
void leave(Player& player, const std::string& id);
// The owner's alone
void expel(Player& player, const std::string& id, const std::string& username);
void dismiss(Player& player, const std::string& id);

} // namespace rooms
} // namespace server
