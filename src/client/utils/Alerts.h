#pragma once

#include <functional>
#include <string>

namespace game {

/// The usual alerts. Their texts are shown as they come.
class Alerts {
public:
    static void tell(const std::string& text);
    static void ask(const std::string& text, std::function<void()> ok, std::function<void()> cancel = {});
};

} // namespace game
