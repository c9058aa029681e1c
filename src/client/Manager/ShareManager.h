#pragma once

#include <cstdint>
#include <string>

namespace game {

/// What all buttons that share something with the alliance ask first.
class ShareManager {
public:
    static ShareManager& getInstance();

    /// Whether the player has no alliance to share with; offers one then.
    bool isNeedAlliancePop() const;
    /// Asks, then shows a tile to the alliance.
    void sharePosition(std::uint32_t c, std::uint32_t x, std::uint32_t y) const;
    /// The same for a battle report of the player's mail box.
    void shareBattleLog(const std::string& mailUid) const;
};

} // namespace game
