#pragma once

#include <functional>

namespace game {

/// The id of this installation.
class UDID {
public:
    /// Fills `AccountData.udid`, then calls on.
    static void getUDID(const std::function<void()>& done);
};

} // namespace game
