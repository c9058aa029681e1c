#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// Alliances to join, for players who have never had one.
class RecommendBtn : public AnimatedBtn {
public:
    RecommendBtn() : AnimatedBtn("alliance/a_", 5) {}

protected:
    void made() override;
    void trigger() override;
};

} // namespace game
