#pragma once

#include <utility>
#include <vector>

#include "localserver/Using.h"

namespace server {

class Player;

/// The items that a player owns.
class Items {
public:
    explicit Items(Player& player) : player_(player) {}

    int count(int id) const;
    /// Changes a count, never below 0, and tells the client.
    void add(int id, int change);
    /// Many changes in one message.
    void add(const std::vector<std::pair<int, int>>& changes);

private:
    Player& player_;
};

} // namespace server
