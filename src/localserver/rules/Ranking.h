#pragma once

#include <string>
#include <vector>

#include "localserver/world/Resident.h"

namespace server {

class LocalServer;

/// Everybody in the order of their power: players and those whom the server made.
class Ranking {
public:
    explicit Ranking(LocalServer& server);

    const std::vector<Resident>& players() const { return players_; }
    int of(const std::string& username) const; ///< from 1

private:
    std::vector<Resident> players_;
};

} // namespace server
