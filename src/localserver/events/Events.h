#pragma once

#include <map>

#include "localserver/events/Period.h"
#include "runtime/core/Loop.h"

namespace server {

class LocalServer;
class Player;

/// Tells everybody when events begin and end, and sees to their prizes.
class Events {
public:
    explicit Events(LocalServer& server) : server_(server) {}

    void begin();
    /// To one player, or to all with the ids of those that have just ended.
    void sendList(const Player& player) const;

private:
    void change();
    void waitForChange();

    LocalServer& server_;
    rt::TimerId timer_ = 0;
    std::map<int, std::int64_t> open_; ///< periods as they were last announced, by event
};

} // namespace server
