/*
 * Shows a training slot with a mark and sends "triggered" on a tap. The constructor's flag gives
 * the mark its first state; later ones come from the explore manager's SLOT_CHANGE.
 */
#include "client/game/explore/ExploreBtn.h"

#include "client/Manager/ExploreManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BaseCity.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/data/Value.h"

namespace game {

void ExploreBtn::made()
{
    MapUIUtils::createImage("alliance/ecar", this)->setScale(0.67);
    mark_ = MapUIUtils::createImage("buildingRemind", this);
    mark_->moveTo(81, -40);
    mark_->setTouchable(false);
    showOrHideIcon(marked_);
    BaseCity::onTap(this, [this] { dispatchWith("triggered"); });
    SceneManager::getInstance().exploreManager->on(ExploreManager::SLOT_CHANGE, this, [this](const Event& event) {
        // The manager reports the changes of every slot, so each button picks out its own id.
        if (event.data["id"].toInt() == id)
            showOrHideIcon(event.data["isFree"].toFlag());
    });
}

void ExploreBtn::showOrHideIcon(bool show) { mark_->setVisible(show); }

} // namespace game
