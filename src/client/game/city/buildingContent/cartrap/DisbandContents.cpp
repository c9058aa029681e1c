/*
 * Lets the player choose with a slider how many of a type to give up, starting from all that are
 * owned. The button closes the pop-up first and then asks for confirmation; the item sends the
 * request once the player agrees.
 */
#include "client/game/city/buildingContent/cartrap/DisbandContents.h"

#include "client/baseUI/GameSlider.h"
#include "client/game/city/buildingContent/cartrap/CarTrapPop.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 25, kButtonWidth = 240;

} // namespace

void DisbandContents::made()
{
    Container::made();
    // The count is unsigned and the slider takes an int, so a count too large for it is capped
    // instead of turning negative.
    const int owned = num::saturate(item_->owned());
    number_ = addNew<GameSlider>(370);
    number_->setTextInputStype(Component::CUSTOM_MAIL_INPUT);
    number_->setMaxnum(owned);
    number_->setValue(owned);
    number_->moveTo(kEdge, 50);
    const auto line = MapUIUtils::createImage("line", this, LoadTexture::THEMES);
    line->scaleToWidth(kWidth - 2 * kEdge);
    line->moveTo(kEdge, 150);
    const auto button = DisplayUtil::createBtn1(
        item_->mainType == ArmyItem::UNIT ? $("dismiss") : $("destory"), this, {this, &DisbandContents::disband},
        {.type = DisplayUtil::BUTTON_RED, .x = (kWidth - kButtonWidth) / 2, .y = 195, .width = kButtonWidth});
    button->setName("disband");
    button->setEnabled(owned > 0);
    number_->on("change", this, [this, button = button.get()](Event&) { button->setEnabled(number_->value() > 0); });
}

void DisbandContents::disband()
{
    // Number and item are copied before closePop(), which may free this content. The answer comes
    // later, so the callback captures these copies and not this.
    const int number = number_->value();
    const Ref<ArmyItem> item = item_; // outlives the pop-up
    popUp_->closePop();
    Alerts::ask(item->mainType == ArmyItem::UNIT ? $("确定dismiss?") : $("确定destory?"),
                [item, number] { item->dismiss(number); });
}

} // namespace game
