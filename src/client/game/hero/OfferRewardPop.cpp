/*
 * Lets the player add money to the bounty on a captured hero. The slider picks the amount, each
 * change runs showAmount() to update the total and the button, and offer() sends the amount and
 * closes the window.
 */
#include "client/game/hero/OfferRewardPop.h"

#include "client/Manager/RoleManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/HeroIcon.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kWidth = 550, kEdge = 30;

} // namespace

void OfferRewardPop::initUI()
{
    setTitle($("悬赏"));
    const double top = topHeight;
    addNew<HeroIcon>(hero_)->moveTo((kWidth - 100) / 2, top);
    add(DisplayUtil::createLabel($("为你的幸存者设定一个赏金金额,第一个击败敌人并释放这名幸存者的人将获得这笔赏金."),
                                 {.x = kEdge, .y = top + 110, .wordWrap = true, .width = kWidth - 2 * kEdge}));
    add(DisplayUtil::createLabel($("赏金:"), {.y = top + 212, .size = 24, .align = Align::Right, .width = 230}));
    const auto money = MapUIUtils::createImage("money", this);
    money->setScale(0.5);
    money->moveTo(240, top + 208);
    amount_ = add(DisplayUtil::createLabel("", {.x = 290, .y = top + 212, .size = 24, .color = 0xFFFFFF}));

    slider_ = addNew<GameSlider>(220);
    slider_->setTextWidth(150);
    slider_->setMaxChars(9);
    slider_->setMinnum(0);
    // The limit is the money the player has when the window is built; it isn't raised or lowered
    // while the window is open.
    slider_->setMaxnum(num::toInt(SceneManager::getInstance().roleManager->getResource("money")));
    slider_->setValue(0);
    slider_->moveTo(kEdge, top + 260);
    slider_->on("change", this, &OfferRewardPop::showAmount);
    offer_ = DisplayUtil::createBtn1($("发布悬赏"), this, {this, &OfferRewardPop::offer},
                                     {.type = DisplayUtil::BUTTON_GREEN, .x = (kWidth - 195) / 2, .y = top + 345});
    offer_->setName("offer");
    // The label starts empty and the slider was set before its listener was added, so the first
    // state has to be shown by hand.
    showAmount();
}

void OfferRewardPop::showAmount()
{
    // Shows the bounty as it will be: 1000 already set and 500 on the slider give 1500. offer()
    // sends only the 500.
    amount_->setText(Utils::numFormat2String(hero_->money + slider_->value()));
    offer_->setEnabled(slider_->value() > 0);
}

void OfferRewardPop::offer()
{
    SendMessage::sendOfferReward(hero_->uid, slider_->value());
    closePop();
}

} // namespace game
