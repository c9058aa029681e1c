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
/// Takes it from what the alliance has, and tells everybody.
void spend(LocalServer& server, Alliance& alliance, int contribution);

// What single deeds are worth; quests tell it themselves.
inline constexpr int kHelp = 5;
inline constexpr int kFullCaravan = 50; ///< less for a smaller load

} // namespace merits
} // namespace server
