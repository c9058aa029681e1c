#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;

/// Who is whose friend, who has asked to be one, and whom a player doesn't want to hear. Names are user names of players
/// or residents; what changes is told to those who are there. A resident's friends are known by the players themselves.
namespace friends {

bool are(const Player& player, const std::string& other);
bool blocks(const Player& player, const std::string& other);

/// Somebody as lists show him.
Value shown(const LocalServer& server, const std::string& username);
/// The whole lists.
Value list(const Player& player);
Value requests(const Player& player);
Value blocked(const Player& player);

/// Refuses what a player may not ask.
void checkRequest(const Player& player, const std::string& to);
/// Asks for a friendship. Whoever was asked by the other already is his friend at once.
void ask(LocalServer& server, const std::string& from, const std::string& to);
/// Takes or refuses a request; without one nothing happens.
void answer(Player& player, const std::string& from, bool accepts);
/// A resident who was asked accepts.
void accept(Player& player, const std::string& resident);
void part(LocalServer& server, const std::string& one, const std::string& other);
void block(Player& player, const std::string& other);
void unblock(Player& player, const std::string& other);
/// To the top of the list.
void pin(Player& player, const std::string& other);

/// Tells the friends of somebody who came, went, or joined a chat room.
void announce(const LocalServer& server, const std::string& username);
/// Shows his new name to everybody who has him in a list or room: letters are addressed by it, and it tells who owns a room.
void renamed(const Player& player);

} // namespace friends
} // namespace server
