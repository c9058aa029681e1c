#pragma once

#include <string>

namespace server {

class Player;

/// Players choose names for themselves and for their bases.
namespace renaming {

/// As the rename screen shows it.
enum Verdict { BadLength = -1, Taken = 0, Good = 1 };

Verdict judge(Player& player, const std::string& name, bool base);
/// Whether the player, or the base, bears that name now by choice.
bool isCurrent(const Player& player, const std::string& wanted, bool base);
/// Tells the player the verdict; true when the name was taken on.
bool rename(Player& player, const std::string& wanted, bool base);
/// What new players are called, and their bases.
std::string firstName(const Player& player);
/// The main survivor bears the player's name, and so does the base, unless it has got one of its own.
void align(Player& player);

} // namespace renaming
} // namespace server
