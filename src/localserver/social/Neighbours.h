#pragma once

#include <cstdint>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "localserver/Using.h"

namespace server {

class LocalServer;
class Player;

/// Residents who talk and make friends, so that one player alone has company. They say a line now and then, accept
/// friendships, answer what is said to them, and once in a while somebody asks to be a friend.
class Neighbours {
public:
    /// What a player waits for.
    enum Wish { Friendship = 1, Answer = 2, RoomAnswer = 3 };

    Neighbours(LocalServer& server, std::uint32_t seed) : server_(server), random_(seed) {}

    /// From now on they speak by themselves while a player is there.
    void begin();

    // One of them acts at once. False when there is nobody who could.
    bool speak(Player& player); ///< in the channel of the player's alliance or of the world, in turn
    bool befriend(Player& player);

    /// A resident does it within seconds. What is due while the player is away waits for him.
    void expect(Player& player, Wish wish, const std::string& resident, const std::string& room = {});
    void resume(Player& player);

private:
    void look();
    void fulfil(Player& player, const Value& wish);
    void waitFor(Player& player);
    std::string line(const char* kind, int texts);
    std::string neighbourOf(const Player& player);

    LocalServer& server_;
    std::mt19937 random_; ///< apart from the server's, which tests count on
    std::int64_t nextLine_ = 0;
    int spoken_ = 0;
    std::map<std::string, std::vector<int>> latest_; ///< numbers of texts, by their kind
};

} // namespace server
