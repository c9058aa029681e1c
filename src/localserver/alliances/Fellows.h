#pragma once

#include <cstdint>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "localserver/Using.h"
#include "localserver/world/March.h"

namespace server {

class LocalServer;
class Player;
struct Alliance;

/// The residents in the alliances of those who play: they apply, ask for help, help, send resources and
/// bring gifts, so that one player alone knows what an alliance is for.
class Fellows {
public:
    Fellows(LocalServer& server, std::uint32_t seed) : server_(server), random_(seed) {}

    /// From now on they act by themselves while a player is there.
    void begin();

    // One of them acts at once. False when there is nobody who could, or nothing to do.
    bool apply(Player& player); ///< to his alliance; joins where nobody has to ask
    bool ask(Player& player);
    bool help(Player& player); ///< with a job that the player has asked for
    bool send(Player& player);
    bool give(Player& player);
    bool join(Player& player);  ///< stands by him when he is attacked, or comes along to a rally
    bool rally(Player& player); ///< calls a rally that he can join
    bool stock(Player& player); ///< the alliance's store, as far as it can pay
    bool buy(Player& player);   ///< there, or marks what isn't there

private:
    /// When the next of them is due, in milliseconds.
    struct Dates {
        std::int64_t apply = 0, ask = 0, send = 0, give = 0, rally = 0, stock = 0, buy = 0;
    };
    void look();
    void live(Player& player, Alliance& alliance, Dates& dates);
    void admit(Alliance& alliance);
    /// One of the player's allies marches to somebody's base, to join a rally or to reinforce.
    bool march(Player& player, const std::string& host, Errand errand, std::int64_t room);
    bool helpOne(Alliance& alliance, bool players);
    std::vector<std::string> residentsOf(const Alliance& alliance) const;
    /// A point in time between so many seconds from now.
    std::int64_t within(int least, int most);
    template <class List> const auto& one(const List& list) { return list[random_() % list.size()]; }

    LocalServer& server_;
    std::mt19937 random_; ///< apart from the server's, which tests count on
    std::map<std::string, Dates> dates_;
};

} // namespace server
