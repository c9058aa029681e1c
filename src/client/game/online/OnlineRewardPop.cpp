/*
 * Shows the online reward in one of two states, both read from the manager: a countdown with a
 * secret picture, or the item with its name and number. Events of the manager redraw the window,
 * and the one button closes it, collecting first if the time is over.
 */
#include "client/game/online/OnlineRewardPop.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/OnlineRewardManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr int kSecretPicture = 7001;

OnlineRewardManager& manager() { return *SceneManager::getInstance().onlineRewardManager; }

} // namespace

OnlineRewardPop::OnlineRewardPop() : WidePop(384, $("在线奖励"), false) {}

void OnlineRewardPop::initUI()
{
    tip_ = addText("", topHeight + 5);
    icon_ = make<Icon>();
    icon_->setParent(this, (WIDTH - 100) / 2, 135);
    time_ = addText("", 245);
    button_ = addButton("", {this, [this](Event&) { press(); }}, DisplayUtil::BUTTON_BLUE);
    // Both handlers write to the labels, the icon or the button, so they are set up after these
    // exist.
    manager().on(OnlineRewardManager::TIME_UPDATE_EVENT, this, &OnlineRewardPop::showTime);
    manager().on(OnlineRewardManager::REFRESH_EVENT, this, &OnlineRewardPop::refresh);
    refresh();
}

void OnlineRewardPop::refresh()
{
    const auto item = RItem::get(manager().itemId);
    if (manager().remainTime > 0 || !item) { // without a reward there is nothing to collect
        icon_->setSource(ItemManager::getItemIconPath(kSecretPicture));
        tip_->setText($("倒计时结束，你可以领取这份礼品"));
        button_->setLabel($("Close"));
        // The line that names the item in the other state holds the time here.
        return showTime();
    }
    icon_->setSource(ItemManager::getItemIconPath(item.icon()));
    tip_->setText($("恭喜你，获得了一份礼品"));
    time_->setText(item.name() + " x " + Utils::numFormat(manager().itemNum));
    button_->setLabel($("获取"));
}

void OnlineRewardPop::showTime() { time_->setText(Utils::Int2Time(manager().remainTime)); }

// Goes by the manager's state at the moment of the press, not by the label. With 30 left it just
// closes; with 0 left and an item it collects, then closes.
void OnlineRewardPop::press()
{
    if (manager().remainTime <= 0 && manager().itemId != 0)
        manager().getReward();
    closePop();
}

} // namespace game
