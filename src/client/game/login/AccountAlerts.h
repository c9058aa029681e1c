#pragma once

#include <string>

namespace game {

/// What the player is told about the answers of the account service. Most of them say nothing.
class AccountAlerts {
public:
    static constexpr const char* SUCCESS = "100";

    static void binding(const std::string& status);
    static void unbinding(const std::string& status);
    static void switching(const std::string& status);
};

} // namespace game
