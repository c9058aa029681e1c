/*
 * Keeps the path data, the footprints and the walking figures in step, with the march's uid as the
 * common key. An update enters the path first, and both layers then draw from it; an arrival or
 * spent time removes the march from all three.
 */
#include "client/game/map/view/MarchLayers.h"

#include "client/game/map/view/TroopMoveSprite.h"
#include "client/game/map/view/TroopPathSprite.h"

namespace game {

MarchLayers::MarchLayers(Container& map)
    : footprints_(map.addNew<TroopPathSprite>(paths_)), marches_(map.addNew<TroopMoveSprite>())
{
    marches_->on(TroopMoveSprite::ARRIVED, this, [this](Event& event) { remove(event.data.toText()); });
}

void MarchLayers::updateTroopMove(const Value& march)
{
    const std::string uid = march["uid"].toText();
    if (march["remain_time"].toNumber() <= 0)
        return remove(uid);
    // The path must be entered before the footprints are shown and the lookup below is made.
    paths_.addPoint(march);
    footprints_->show(uid);
    const auto path = paths_.moveArr().find(uid);
    if (path == paths_.moveArr().end()) // it leads off the map
        return marches_->removeByuid(uid);
    marches_->walk(path->second);
}

void MarchLayers::remove(const std::string& uid)
{
    paths_.removePoint(uid);
    marches_->removeByuid(uid);
    footprints_->remove(uid);
}

void MarchLayers::renderPath() { footprints_->renderPath(); }

void MarchLayers::reset()
{
    paths_.reset();
    footprints_->reset();
    marches_->reset();
}

} // namespace game
