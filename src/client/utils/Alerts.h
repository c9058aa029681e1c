#pragma once

#include <functional>
#include <string>

namespace game {

/// The usual alerts. Their texts are shown as they come; titles are looked up.
class Alerts {
public:
    static constexpr const char* ALERT = "Alert";
    static constexpr const char* NOTICE = "Notice";

    static void tell(const std::string& text, const char* title = ALERT);
    static void ask(const std::string& text, std::function<void()> ok, std::function<void()> cancel = {},
                    const char* title = ALERT);
};

} // namespace game
