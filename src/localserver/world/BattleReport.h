#pragma once

#include <set>
#include <string>
#include <vector>

#include "localserver/world/Resident.h"

namespace server {

class World;

/// What a fight has cost.
struct Losses {
    Troops fought, lost;
    std::int64_t wounded = 0, dead = 0;

    Losses& operator+=(const Losses& other);
    std::int64_t survivors() const { return countOf(fought) - wounded - dead; }
};

/// One side of a fight, as its report tells it.
struct Side {
    Resident who;
    Place place;
    const char* units = "bulletData"; ///< the table that knows who fights for it
    Losses losses;
    std::vector<Value> heroes;     ///< as they fought; the first one leads
    std::string caught;            ///< uid of the hero whom the others hold now
    std::set<std::string> helpers; ///< user names of those who stood by the defender
    int learnt = 0;                ///< experience that the leading hero has won
    std::int64_t lostTraps = 0;
};

/// Everybody who took part reads the same report, each from his own side.
struct BattleReport {
    Side attacker, defender;
    bool won = false; ///< by the attacker
    /// What each of the attackers carries away, by user name. The others read the sum.
    std::vector<std::pair<std::string, Value>> loot;

    void send(World& world) const;
};

} // namespace server
