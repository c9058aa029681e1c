#pragma once

#include <functional>

namespace game {

/// The id of this installation.
class UDID {
public:
    /// Fills `AccountData.udid`, then calls on.
    static void getUDID(const std::function<void()>& done);
    /// Whether the next start will find the same id; saves it if it isn't yet. Without it the account is lost.
    static bool keep();

private:
    static inline bool kept = false;
};

} // namespace game
