/*
 * Puts residents and account players into one list, strongest first, and finds a name's place in
 * it by linear search.
 */
#include "localserver/rules/Ranking.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"

namespace server {

Ranking::Ranking(LocalServer& server) : players_(locals::all())
{
    for (Resident& resident : players_)
        server.alliances().mark(resident);
    for (const Ref<Player>& player : server.accounts())
        players_.push_back(Resident::of(*player));
    // The stable sort leaves residents before players of equal power.
    std::stable_sort(players_.begin(), players_.end(), [](const Resident& a, const Resident& b) { return a.power > b.power; });
}

int Ranking::of(const std::string& username) const
{
    const auto found =
        std::find_if(players_.begin(), players_.end(), [&](const Resident& who) { return who.username == username; });
    // An unknown name gets the place after the last.
    return static_cast<int>(found - players_.begin()) + 1;
}

} // namespace server
