#pragma once

#include <initializer_list>
#include <string>
#include <utility>

#include "localserver/alliances/Alliance.h"

namespace server {

class LocalServer;
class Player;

/// Changes who belongs to an alliance and as what, and tells everybody concerned. The rules were tested.
/// Names are those of players, there or not, and of residents.
namespace membership {

void found(Player& leader, Alliance alliance);
void enter(LocalServer& server, Alliance& alliance, const std::string& username);
void leave(LocalServer& server, const std::string& username);
/// The same against his will: a letter tells him.
void expel(LocalServer& server, const std::string& username);
void disband(LocalServer& server, Alliance& alliance);
void setRanks(LocalServer& server, Alliance& alliance, std::initializer_list<std::pair<std::string, int>> ranks);

void apply(LocalServer& server, Alliance& alliance, const std::string& username);
/// Strikes these applicants off the list. Unknown names don't matter.
void strike(LocalServer& server, Alliance& alliance, const std::vector<std::string>& usernames);

/// Brings the player's record in line with the alliances. True when something changed.
bool align(Player& player);
/// Tells the other members of a new name or more power.
void refresh(Player& player);

/// Shows the members who are there how the alliance stands.
void announce(LocalServer& server, const Alliance& alliance, const std::string& except = "");

/// Whole lists; after that, changes.
void sendMembers(Player& player, const Alliance& alliance);
void sendApplications(Player& player, const Alliance& alliance);
/// Both, as far as the player's rank may see them: what his client still knows may be old.
void sendPeople(Player& player, const Alliance& alliance);

/// What the messages hold.
Value info(const Player& reader, const Alliance& alliance);
Value member(LocalServer& server, const Alliance& alliance, const std::string& username);
Value application(LocalServer& server, const std::string& username);
double power(LocalServer& server, const Alliance& alliance);

} // namespace membership
} // namespace server
