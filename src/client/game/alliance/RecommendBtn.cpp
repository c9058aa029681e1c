#include "client/game/alliance/RecommendBtn.h"

#include "client/game/window/screens/ClosedScreen.h"
#include "runtime/display/Image.h"

namespace game {

void RecommendBtn::made()
{
    AnimatedBtn::made();
    clip_->setFrameDuration(0, 2);
}

void RecommendBtn::trigger() { ClosedScreen::tell(); }

} // namespace game
