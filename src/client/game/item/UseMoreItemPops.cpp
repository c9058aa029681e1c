/*
 * Lets the player pick a number with a slider and then uses that many of the item. initUI() sets
 * the slider up from the record's count, and use() reads it when the button is pressed.
 */
#include "client/game/item/UseMoreItemPops.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

class ItemScreen;

UseMoreItemPops::UseMoreItemPops(Value data) : BasePop(210), data_(std::move(data)) {}

void UseMoreItemPops::initUI()
{
    setTitle(RItem::get(data_["id"].toInt()).name());
    add(DisplayUtil::createLabel(
        $("请选择你想使用的道具数量"),
        {.x = 45, .y = topHeight + 10, .size = type::MEDIUM, .align = Align::Center, .wordWrap = true, .width = 460}));

    const int owned = data_["num"].toInt();
    slider_ = make<GameSlider>(225);
    // With 7 owned the slider runs from 1 to 7 and starts at 7, so pressing "Use" at once uses
    // them all.
    slider_->setMaxnum(owned);
    slider_->setMinnum(1);
    slider_->setValue(owned);
    slider_->setParent(this, 40, topHeight + 70);

    DisplayUtil::createBtn1($("Use"), this, {this, [this](Event&) { use(); }},
                            {.type = DisplayUtil::BUTTON_GREEN, .x = (550 - 195) / 2.0, .y = contentBottom() - 60});
}

void UseMoreItemPops::use()
{
    // The number is taken while the pop-up is still open; the item is used after it has closed.
    const int count = slider_->value();
    closePop();
    SceneManager::getInstance().itemManager->UseItem(data_, {}, screen<ItemScreen>(), count);
}

} // namespace game
