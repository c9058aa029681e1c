#pragma once

#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;

/// What is said in the world, in alliances, in rooms and between two.
namespace chats {

/// As lines number them.
enum Channel { World = 0, Legion = 1, Private = 2, Room = 5 };

/// A text as it was typed; one that is blank or too long is refused.
std::string checked(const Value& text);

/// A line as messages carry it. Its sender, a player or resident, is who the server knows him to be.
Value line(const LocalServer& server, const std::string& sender, int channel, const std::string& text,
           const std::string& to = {});
/// What a resident says: a key of the table `msg`, which everybody reads in his own language.
Value residentsLine(const LocalServer& server, const std::string& sender, int channel, const std::string& key);
/// As that player reads it; null when it comes from somebody whom he has blocked.
Value readBy(const Player& reader, const Value& line);

/// Names of the talks whose latest lines are kept.
std::string worldTalk();
std::string allianceTalk(const std::string& id);
std::string roomTalk(const std::string& id);
std::string privateTalk(const std::string& owner, const std::string& partner); ///< each of the two has his own
void keep(const LocalServer& server, const std::string& talk, const Value& line);
void forget(const LocalServer& server, const std::string& talk);
/// Adds to a list of lines what the player may read of a talk, the oldest first.
void addLatest(const Player& reader, const std::string& talk, Value lines);

/// Says a line to the whole world, or to the alliance of its sender, and keeps it.
void say(const LocalServer& server, const Value& line);
/// A line that shows something to the player's alliance, with what its kind needs. Refuses without one.
void share(Player& player, int head, const Value& more);

} // namespace chats
} // namespace server
