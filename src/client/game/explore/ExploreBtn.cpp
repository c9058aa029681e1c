#include "client/game/explore/ExploreBtn.h"

#include "client/game/city/BaseCity.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void ExploreBtn::made()
{
    MapUIUtils::createImage("alliance/ecar", this)->setScale(0.67);
    mark_ = MapUIUtils::createImage("buildingRemind", this);
    mark_->moveTo(81, -40);
    mark_->setTouchable(false);
    showOrHideIcon(marked_);
    BaseCity::onTap(this, [this] { dispatchWith("triggered"); });
}

void ExploreBtn::showOrHideIcon(bool show) { mark_->setVisible(show); }

} // namespace game
