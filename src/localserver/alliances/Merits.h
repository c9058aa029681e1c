#pragma once

#include <string>

namespace server {

class LocalServer;
class Player;
struct Alliance;

/// What players earn by deeds for their alliance.
namespace merits {

/// Loyalty is the player's own; contribution counts for him and for his alliance. Without an alliance there is neither.
void earn(Player& player, int loyalty, int contribution);
/// The same for a player or a resident, there or not. Residents need no loyalty.
void earn(LocalServer& server, const std::string& username, int loyalty, int contribution);
/// As much of both for a deed that allies can repeat at will, until the day's `kMostADay` are reached. Each kind of deed
/// counts for itself. Residents have no day of their own: what they do for a player, `forWhom`, counts in his.
void earnToday(LocalServer& server, const std::string& username, const char* deed, int merit, const std::string& forWhom = {});
/// Takes it from what the alliance has, and tells everybody.
void spend(LocalServer& server, Alliance& alliance, int contribution);

// What single deeds are worth; quests tell it themselves.
inline constexpr int kHelp = 5;
inline constexpr int kCaravanUnits = 20; ///< resources that reach an ally, for each
inline constexpr int kResidentsCaravan = 50;
inline constexpr int kMostADay = 1000;

} // namespace merits
} // namespace server
