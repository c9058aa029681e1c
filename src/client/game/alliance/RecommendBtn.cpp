/*
 * Opens a new JoinAlliancePop at each tap on an animated button.
 */
#include "client/game/alliance/RecommendBtn.h"

#include "client/game/alliance/join/JoinAlliancePop.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Image.h"

namespace game {

void RecommendBtn::made()
{
    AnimatedBtn::made();
    setName("recommend");
    // Frame 0 alone gets this duration; the others keep theirs.
    clip_->setFrameDuration(0, 2);
}

void RecommendBtn::trigger() { PopUpManager::addPopUp(make<JoinAlliancePop>()); }

} // namespace game
