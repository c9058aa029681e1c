/*
 * Builds a ranking by power, strongest first, from the residents of the map and all accounts. It
 * is a snapshot: power that changes later needs a new Ranking.
 */
#include "localserver/Ranking.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/Player.h"
#include "localserver/world/Land.h"

namespace server {

namespace {

/// They never change.
const std::vector<Resident>& allLocals()
{
    static const std::vector<Resident> found = [] {
        std::vector<Resident> all;
        for (int id = 1; id <= Place::kSize * Place::kSize; ++id)
            if (land::at(Place::of(id)).kind == PlayerBase)
                all.push_back(locals::at(Place::of(id)));
        return all;
    }();
    return found;
}

} // namespace

Ranking::Ranking(LocalServer& server) : players_(allLocals())
{
    for (const Ref<Player>& player : server.accounts())
        players_.push_back(Resident::of(*player));
    // Stable, so at equal power a resident of the map stays ahead of a player, who was appended
    // after him.
    std::stable_sort(players_.begin(), players_.end(), [](const Resident& a, const Resident& b) { return a.power > b.power; });
}

int Ranking::of(const std::string& username) const
{
    const auto found =
        std::find_if(players_.begin(), players_.end(), [&](const Resident& who) { return who.username == username; });
    // A name that isn't found gets the place after the last: 11 among 10.
    return static_cast<int>(found - players_.begin()) + 1;
}

} // namespace server
