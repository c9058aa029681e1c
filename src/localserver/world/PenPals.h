#pragma once

#include <string>

namespace server {

class Player;
struct Resident;

/// Residents who write letters: an answer to each one that they get, and a word of their own once a day.
namespace penPals {

void answer(Player& player, const Resident& resident, const std::string& about);
/// From now on they find the player at home.
void expect(Player& player);

} // namespace penPals
} // namespace server
