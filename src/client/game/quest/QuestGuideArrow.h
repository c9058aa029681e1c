#pragma once

#include "client/game/newbie/Arrow.h"
#include "client/textures/LoadTexture.h"

namespace game {

/// The arrow that bounces at the place where a quest is done.
class QuestGuideArrow : public Arrow {
public:
    static constexpr int UP = 1;
    static constexpr int DOWN = 2;

    QuestGuideArrow() : Arrow(LoadTexture::COMMON) {}

    void pointAt(Container& parent, Point tip, int direction);
};

} // namespace game
