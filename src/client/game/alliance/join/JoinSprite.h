#pragma once

#include "client/game/alliance/join/AlliancePages.h"

namespace game {

/// The alliances that a player without one can join, or apply to.
class JoinSprite : public AlliancePages {
public:
    explicit JoinSprite(double height);

protected:
    void initialize() override;
};

} // namespace game
