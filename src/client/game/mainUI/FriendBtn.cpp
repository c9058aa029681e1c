#include "client/game/mainUI/FriendBtn.h"

#include "client/baseUI/NotifierNum.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void FriendBtn::made()
{
    Button::made();
    setSkin(MapUIUtils::createImage("friend"));
    setPivot(40, 40);
}

void FriendBtn::updateNotiNum(int num)
{
    if (!badge_) {
        badge_ = addNew<NotifierNum>();
        badge_->setTouchable(false);
        badge_->moveTo(50, -10);
    }
    badge_->setNum(num);
}

} // namespace game
