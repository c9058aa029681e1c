#pragma once

namespace server {

class Player;

/// What players earn by deeds for their alliance.
namespace merits {

/// Loyalty is the player's own; contribution counts for him and for his alliance. Without an alliance there is neither.
void earn(Player& player, int loyalty, int contribution);

} // namespace merits
} // namespace server
