#pragma once

#include <string>
#include <string_view>

namespace server {

class Player;

/// Heroes train at a place for up to six hours. There are two slots, 1 and 2, for a hero each.
namespace training {

/// Gives a new account its first place, and ends what was over while the player was away.
void begin(Player& player);
/// Waits for the end of what runs.
void resume(Player& player);
void start(Player& player, int slot, const std::string& hero, int scene);
/// Brings the experience of the time so far, and a report.
void finish(Player& player, int slot);

/// How much ammunition the next speed-up takes: each of a day one more than the last.
int price(Player& player);
/// Brings an hour's experience at once.
void speedUp(Player& player, std::string_view slot, int ammunition);

/// Who trains there, and how long.
void report(Player& player, int slot);
/// The places that are open, with their ratings.
void reportScenes(Player& player);

} // namespace training
} // namespace server
