/*
 * Builds one card of the event list from its ActivityData and keeps the time label so that it can
 * be rewritten later. made() lays out background, icon, name and label, then calls setTimeText()
 * for the first value; later values come in through the same method. The event's state picks both
 * the caption of the time and the glow around the card.
 */
#include "client/game/activity/core/ActivityAccessory.h"

#include "client/game/datas/UIType.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

void ActivityAccessory::made()
{
    Container::made();
    const bool hell = data_->type == UIType::PERSONAL_ACTIVITY && data_->difficult == GloablActivity::HELL_DIFFICULT;
    const auto card = MapUIUtils::createImage(hell ? "hell" : "bg", this, AtlasNames::ACTIVITY);
    if (!data_->icon.empty()) {
        const auto icon = MapUIUtils::createImage(data_->icon, this);
        icon->setScale(0.7);
        icon->moveTo(12, 6);
    }
    add(DisplayUtil::createLabel(
        REvent::get(data_->id).name(),
        {.x = 110, .y = 16, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 280}));
    add(DisplayUtil::createLabel(
        data_->label,
        {.x = 400, .y = 18, .color = ink::HEADING, .bold = true, .align = Align::Right, .shrinks = true, .width = 200}));
    time_ = add(DisplayUtil::createLabel("", {.x = 110, .y = 52, .shrinks = true, .width = 490}));
    // Has to follow the creation of time_, because setTimeText() writes straight into that label.
    setTimeText(data_->remainTime);
    // Around the card, not the row: a glow is made anew whenever something in its object changes, as the time does.
    if (data_->state == GloablActivity::ACTIVITY_OPEN)
        ColorUtil::addColorRing(card, 0xFF0000);
    else if (data_->state == GloablActivity::ACTIVITY_CD)
        ColorUtil::addColorRing(card);
}

// Turns milliseconds into the seconds that Int2Time gets: 90000 becomes 90. The caption is chosen
// anew on each call, so a changed state shows with the next update.
void ActivityAccessory::setTimeText(double remainTime)
{
    time_->setText($(data_->state == GloablActivity::ACTIVITY_CD ? "Reset Time:" : "Remain time:") +
                   Utils::Int2Time(remainTime / 1000));
}

} // namespace game
