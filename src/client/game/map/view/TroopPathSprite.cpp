/*
 * Keeps for each march a trail of footprint pictures that covers just the stretch in sight. show
 * and renderPath both lead to follow, which compares the wanted range of indices with the one
 * drawn and changes only the ends. This needs a parent, the map, whose position and zoom give the
 * visible area.
 */
#include "client/game/map/view/TroopPathSprite.h"

#include "client/game/map/view/TroopPathCellView.h"
#include "client/game/map/vo/TroopPathScreenVO.h"
#include "runtime/display/StillFilter.h"

namespace game {

void TroopPathSprite::made()
{
    Container::made();
    setTouchable(false);
    setFilter(make<StillFilter>());
}

void TroopPathSprite::show(const std::string& uid)
{
    // follow compares indices only, so a changed way under the same id would keep its old pictures
    // if the trail weren't dropped first.
    remove(uid);
    const auto path = paths_.moveArr().find(uid);
    if (path != paths_.moveArr().end())
        follow(path->second, trails_[uid]);
}

void TroopPathSprite::remove(const std::string& uid)
{
    const auto trail = trails_.find(uid);
    if (trail == trails_.end())
        return;
    if (trail->second.layer)
        trail->second.layer->removeFromParent(true);
    trails_.erase(trail);
}

void TroopPathSprite::renderPath()
{
    for (const auto& [uid, path] : paths_.moveArr())
        follow(path, trails_[uid]);
}

void TroopPathSprite::follow(const StartFinishPoint& path, Trail& trail)
{
    const DisplayObject& map = *parent();
    auto [first, end] = path.footprintsIn(TroopPathScreenVO::visibleArea({map.x(), map.y()}, map.scaleX()));
    const int shown = static_cast<int>(trail.pictures.size());
    // Past this check the old and new ranges meet, so the loops below can't empty the deque by
    // popping at the front.
    if (first >= end || first >= trail.first + shown || end <= trail.first) { // nothing that is shown stays
        if (trail.layer)
            trail.layer->removeChildren(true);
        trail.pictures.clear();
        trail.first = first;
    }
    if (first >= end)
        return;
    if (!trail.layer)
        trail.layer = addNew<Container>();

    const auto footprint = [&](int index) { return trail.layer->add(TroopPathCellView::create(path, index)); };
    // With 3 to 7 drawn and 5 to 9 wanted, this drops 3 and 4, and the last loop adds 8 and 9.
    for (; trail.first < first; ++trail.first) {
        trail.pictures.front()->removeFromParent(true);
        trail.pictures.pop_front();
    }
    for (; trail.first > first; --trail.first)
        trail.pictures.push_front(footprint(trail.first - 1));
    while (trail.first + static_cast<int>(trail.pictures.size()) > end) {
        trail.pictures.back()->removeFromParent(true);
        trail.pictures.pop_back();
    }
    for (int next = trail.first + static_cast<int>(trail.pictures.size()); next < end; ++next)
        trail.pictures.push_back(footprint(next));
}

void TroopPathSprite::reset()
{
    trails_.clear();
    removeChildren(true);
}

} // namespace game
