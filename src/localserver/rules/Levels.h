#pragma once

#include "localserver/Using.h"

namespace server {

class PlayerState;

/// What a player has learnt, by the id of its row: researches or skills.
class Levels {
public:
    Levels(PlayerState& state, const char* key) : state_(state), key_(key) {}

    int of(int id) const; ///< 0 before it is learnt
    void set(int id, int level);
    void clear();
    /// An object with the ids of what was learnt; only to read.
    const Value& all() const;

private:
    PlayerState& state_;
    const char* const key_;
};

} // namespace server
