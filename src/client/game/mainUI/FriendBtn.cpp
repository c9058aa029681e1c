/*
 * Shows the friends button with a badge that follows the friend manager's news count: an event and
 * made() both end in updateNotiNum().
 */
#include "client/game/mainUI/FriendBtn.h"

#include "client/Manager/FriendManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/core/SceneManager.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void FriendBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("friend"));
    setPivot(40, 40);
    FriendManager& friends = *SceneManager::getInstance().friendManager;
    const auto count = [this, &friends](Event&) { updateNotiNum(friends.newsCount()); };
    friends.on(FriendManager::FRIENDS_REQUEST_CHANGED_EVENT, this, count);
    // The event only reports changes, so the present count is fetched once here.
    updateNotiNum(friends.newsCount());
}

void FriendBtn::updateNotiNum(int num)
{
    // The badge is made at the first count and reused.
    if (!badge_) {
        badge_ = addNew<NotifierNum>();
        badge_->setTouchable(false);
        badge_->moveTo(50, -10);
    }
    badge_->setNum(num);
}

} // namespace game
