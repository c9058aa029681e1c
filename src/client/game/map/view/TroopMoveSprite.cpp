/*
 * Keeps one view per march id and moves them all from a single frame callback. walk brings a march
 * in or resets its view; onFrame then measures the frame rate, has the views render with it, and
 * puts them on or off the display list as they come into or leave sight. A march out of sight
 * stays in marches_ and goes on.
 */
#include "client/game/map/view/TroopMoveSprite.h"

#include <cmath>
#include <vector>

#include "client/game/map/view/TroopMoveCellView.h"
#include "client/game/map/vo/TroopPathScreenVO.h"
#include "client/gameData/RoleData.h"
#include "runtime/core/Loop.h"

namespace game {

void TroopMoveSprite::made()
{
    Container::made();
    Loop::get().onFrame(this, [this](double seconds) { onFrame(seconds); });
}

void TroopMoveSprite::walk(const StartFinishPoint& path)
{
    if (const auto known = marches_.find(path.uid()); known != marches_.end() && known->second->roleName() != path.roleName())
        removeByuid(path.uid()); // its owner bears another name now
    Ref<TroopMoveCellView>& march = marches_[path.uid()];
    if (!march)
        march = make<TroopMoveCellView>(path.roleName());
    march->reset(path);
    add(march);
}

void TroopMoveSprite::removeByuid(const std::string& uid)
{
    const auto found = marches_.find(uid);
    if (found == marches_.end())
        return;
    found->second->dispose();
    marches_.erase(found);
}

void TroopMoveSprite::reset()
{
    for (const auto& [uid, march] : marches_)
        march->dispose();
    marches_.clear();
}

void TroopMoveSprite::measure(double seconds)
{
    ++frames_;
    time_ += seconds;
    if (time_ <= UPDATE_INTERVAL)
        return;
    mFps = frames_ / time_;
    frames_ = 0;
    time_ = 0;
}

void TroopMoveSprite::onFrame(double seconds)
{
    measure(seconds);
    const DisplayObject* map = parent();
    if (!map)
        return;
    sinceStep_ += seconds;
    const bool steps = sinceStep_ >= 1 / STEPS;
    // Keeping the remainder holds the rhythm: at 0.125 seconds a step, a sum of 0.13 leaves 0.005.
    // A long frame of 0.4 still gives one step and leaves 0.025.
    if (steps)
        sinceStep_ = std::fmod(sinceStep_, 1 / STEPS);
    // Ids are gathered first because a listener may call removeByuid, which must not erase from
    // marches_ while the loop runs over it.
    std::vector<std::string> arrived;
    for (const auto& [uid, march] : marches_) {
        if (march->render(mFps)) {
            if (march->roleName() != RoleData::roleName) // the own ones wait for the server's word
                arrived.push_back(uid);
            continue;
        }
        if (steps)
            march->step();
        const double zoom = map->scaleX();
        // The map's offset is in scaled pixels, the march's place is not: an offset of -300 at
        // zoom 1.5 counts as -200.
        const bool inSight = TroopPathScreenVO::isContained({march->x() + map->x() / zoom, march->y() + map->y() / zoom}, zoom);
        if (inSight && !march->parent())
            add(march);
        else if (!inSight && march->parent())
            march->removeFromParent();
    }
    for (const std::string& uid : arrived)
        dispatchWith(ARRIVED, uid);
}

} // namespace game
