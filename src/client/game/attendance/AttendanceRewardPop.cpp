/*
 * Shows one sign-in item with its picture, name and a tip on the player's points. The shared row
 * decides both the tip and the button, which claims the item or merely closes the popup.
 */
#include "client/game/attendance/AttendanceRewardPop.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/Icon.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

AttendanceRewardPop::AttendanceRewardPop(double height, Ref<AttendanceData> row)
    : WidePop(height, $("Daily Attendance"), false), row_(std::move(row))
{
}

void AttendanceRewardPop::initUI()
{
    addText(tip(), topHeight + 5);
    const auto icon = make<Icon>();
    icon->setSource(ItemManager::getItemIconPath(row_->itemIcon));
    icon->setParent(this, (WIDTH - 100) / 2, 135);
    if (const auto item = RItem::get(row_->itemId))
        addText(item.name(), 245);
    addButton($(row_->canReceive ? "获取" : "Close"), {this, [this](Event&) { press(); }}, DisplayUtil::BUTTON_BLUE);
}

// Empty for a collected item. Otherwise it names the player's points if they suffice, or the
// shortfall: a need of 10 with 7 points gives 3.
std::string AttendanceRewardPop::tip() const
{
    const int points = RoleManager::instance->attndanceInfo["curPoint"].toInt();
    if (row_->isReceive)
        return {};
    return row_->canReceive ? $("你的签到点数是{0}点,可以领取此物品", Utils::numFormat(points))
                            : $("你还差{0}点签到点数领取此奖励", Utils::numFormat(row_->needPoint - points));
}

void AttendanceRewardPop::press()
{
    // Reads the flag at the press, as the shared row may have been refreshed since the button got
    // its label. The popup closes without waiting for a reply.
    if (row_->canReceive)
        SendMessage::sendGetAttendanceReward(row_->id);
    closePop();
}

} // namespace game
