#pragma once

namespace game {

/// What all buttons that share something with the alliance ask first.
class ShareManager {
public:
    static ShareManager& getInstance();

    /// Whether the player has no alliance to share with; offers one then.
    bool isNeedAlliancePop() const;
};

} // namespace game
