#pragma once

#include <memory>
#include <string>
#include <utility>

#include "client/core/BaseManager.h"

namespace game {

class ProcessMessage;

/// Holds the dispatcher of server messages, and knows whose login it is.
class NetManager : public BaseManager {
public:
    /// Another player logs in than before. Managers that keep something between logins drop it then; their `reset`
    /// comes right after.
    static constexpr const char* ANOTHER_PLAYER = "anotherPlayer";

    NetManager();
    void reset() override;

    std::unique_ptr<ProcessMessage> processMessage;

private:
    std::pair<std::string, std::string> player_; ///< account and server of the last login
};

} // namespace game
