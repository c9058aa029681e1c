/*
 * Shows the reward of the player's own VIP level, with one button to act and one to see all
 * levels. Each list from the server rebuilds the content, while a status update or a change of the
 * VIP state only refreshes the action button. That button either collects the reward or leads to
 * the items that add VIP time, and showAction() decides which.
 */
#include "client/game/operation/core/VipOperation.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/game/operation/RewardPop.h"
#include "client/game/operation/core/RewardCells.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr double kTextWidth = 455, kCellsHeight = 340, kButtonWidth = 230;

} // namespace

VipOperation::VipOperation(double height, std::function<void()> closePop)
    : OperationPanel(UIType::OPERATION_VIP, height), closePop_(std::move(closePop))
{
    SceneManager::getInstance().vipManager->on(VipManager::VIP_STATE_CHANGE, this, [this](Event&) { showAction(); });
}

void VipOperation::takeList(const Value& data)
{
    // takeUpdate() writes a status into this data later, so the panel keeps a clone of the reply.
    data_ = data.clone();
    removeChildren(true);
    const auto& levels = data_["list"].items();
    // At level 3 the entry with `lv` 3 is taken. If no entry matches, current_ is null and the
    // cells are left out.
    const auto own =
        std::find_if(levels.begin(), levels.end(), [](const Value& entry) { return entry["lv"].equals(RoleData::vipLevel); });
    current_ = own == levels.end() ? Value() : *own;

    setLayout(Layout::vertical(12, Align::Center));
    add(createRewardBand($("Awards of Vip"), WIDTH));
    add(DisplayUtil::createLabel($("激活VIP功能领取每日奖励,VIP等级越高奖励越丰厚"),
                                 {.align = Align::Center, .wordWrap = true, .width = kTextWidth}));
    if (!current_.isNull()) {
        add(createRewardBand($("奖励"), WIDTH));
        const auto area = addNew<ScrollContainer>();
        area->resize(RewardCells::WIDTH, kCellsHeight);
        area->addNew<RewardCells>(current_["item"]);
    }
    createButtons();
}

void VipOperation::createButtons()
{
    const auto row = add(DisplayUtil::createHorizontalLayoutGroup(20));
    action_ = DisplayUtil::createBtn1("", row, {this, [this](Event&) { act(); }}, {.type = DisplayUtil::BUTTON_GREEN});
    const auto more = DisplayUtil::createBtn1($("More States"), row,
                                              {this, [this](Event&) { PopUpManager::addPopUp(make<VipRewardPop>(data_)); }});
    for (const auto& button : {action_, more})
        button->resize(kButtonWidth, 60);
    showAction();
}

void VipOperation::showAction()
{
    // The constructor already listens to the VIP state, which may change before the first list has
    // made the button.
    if (!action_)
        return;
    const bool collected = data_["status"].toInt() == UIType::HAS_RECEIVE;
    // Kept for act(), so that a press does what the label says.
    activates_ = !SceneManager::getInstance().vipManager->isActive;
    action_->setLabel($(activates_ ? "Active VIP" : collected ? "已领取" : "领取"));
    action_->setEnabled(!current_.isNull() && !collected);
}

// The id isn't needed: the status belongs to the list as a whole and not to a level.
void VipOperation::takeUpdate(int, int status)
{
    data_.set("status", status);
    showAction();
}

void VipOperation::act()
{
    if (!activates_)
        return SendMessage::sendGetOperationReward(current_["id"].toInt(), kind_);
    // Closing the window disposes of its panels, this one too, so nothing of the panel may be used
    // after this call.
    closePop_();
    SceneManager::getInstance().itemManager->openUseItemScreen(ItemType::Special, ItemEffectType::ADD_VIP_TIME);
}

} // namespace game
