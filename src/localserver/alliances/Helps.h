#pragma once

#include <string>

#include "localserver/alliances/Alliance.h"

namespace server {

class LocalServer;
class Player;

/// Members shorten each other's building, research and healing.
namespace helps {

/// How many may help with one job, by the level of the meeting hall.
int most(int hall);
/// Asks for help with the running job of that kind, once for each job.
void ask(Player& player, int type, const Value& id);
/// The same for a job of a resident, which is only told of.
void ask(LocalServer& server, Alliance& alliance, HelpRequest request);

/// One member helps with one job. Refuses when it is over, or when he has helped already.
void give(LocalServer& server, Alliance& alliance, const std::string& helper, const std::string& username, int type);
/// And with all that he can.
void giveAll(Player& player);

/// Ends the requests whose jobs are over.
bool anyIsOver(LocalServer& server, const Alliance& alliance);
void prune(LocalServer& server, Alliance& alliance);
/// Ends all that somebody asked for.
void forget(LocalServer& server, Alliance& alliance, const std::string& username);

/// How many others the player can still help.
int open(const Player& player, const Alliance& alliance);
/// Sends those that the player can still do something for, and his own.
void sendList(Player& player);

} // namespace helps
} // namespace server
