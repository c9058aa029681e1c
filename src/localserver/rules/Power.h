#pragma once

namespace server {

class Player;

/// The figure by which players compare themselves, by where it comes from.
struct Power {
    double build = 0, tech = 0, troops = 0, traps = 0, quests = 0;

    double sum() const { return build + tech + troops + traps + quests; }
    static Power of(const Player& player);
};

} // namespace server
