#pragma once

#include <string>

namespace game {

/// Registers this device for push messages and keeps the token for the next login.
class GoogleNotifier {
public:
    GoogleNotifier();

private:
    static void keepToken(const std::string& token);
};

} // namespace game
