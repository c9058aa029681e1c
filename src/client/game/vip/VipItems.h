#pragma once

#include <string>

namespace game {

/// The way to the items that bring VIP points or time.
class VipItems {
public:
    /// `label` is that of the button that was tapped.
    static void open(const std::string& label, const std::string& returnScreen);
};

} // namespace game
