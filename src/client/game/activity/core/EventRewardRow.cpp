/*
 * Lays out one reward as a row: picture on the left, name in the middle, count on the right.
 * made() takes its measures from the background picture and leaves the choice between resource and
 * item to createIcon() and nameOf(), which are static so that other views can use them without a
 * row. Both look up the same tables, and a code or id that isn't found gives an icon without a
 * picture and an empty name.
 */
#include "client/game/activity/core/EventRewardRow.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/city/CostData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Label.h"

namespace game {
namespace {

// The text starts at 16 + 100 + 15 = 131, right of the icon.
constexpr double kSide = 16, kIcon = 100, kTextX = kSide + kIcon + 15, kCountWidth = 90;

} // namespace

// Only stores the values; the children are made in made().
EventRewardRow::EventRewardRow(EventReward reward, std::string background, std::string sign, double textSize, double textWidth)
    : reward_(reward), background_(std::move(background)), sign_(std::move(sign)), textSize_(textSize), textWidth_(textWidth)
{
}

void EventRewardRow::made()
{
    Container::made();
    const auto back = MapUIUtils::createImage(background_, this, AtlasNames::ACTIVITY);
    // The size of the background decides where the rest goes, so another texture moves the count
    // and the vertical centre with it.
    const double width = back->width(), height = back->height();
    createIcon(reward_)->setParent(this, kSide, (height - kIcon) / 2);

    const auto name = add(DisplayUtil::createLabel(
        nameOf(reward_), {.x = kTextX, .size = textSize_, .color = ink::BRIGHT, .wordWrap = true, .width = textWidth_}));
    // A long name wraps, so its height has to be measured before it can be centred.
    name->setY((height - name->layoutHeight()) / 2);
    // The label's right edge ends 24 before the row's: x is width - 90 - 24 and the label is 90
    // wide, so counts of different length line up on the right.
    const auto count = add(DisplayUtil::createLabel(sign_ + Utils::numFormat(reward_.num), {.x = width - kCountWidth - kSide - 8,
                                                                                            .size = type::MEDIUM,
                                                                                            .color = ink::GOOD,
                                                                                            .bold = true,
                                                                                            .align = Align::Right,
                                                                                            .width = kCountWidth}));
    count->setY((height - count->layoutHeight()) / 2);
}

// Resources take their texture by the key that CostData has for the code, items take a path made
// from the icon in their record. The caller gets an icon in either case and needs no null check.
Ref<Icon> EventRewardRow::createIcon(const EventReward& reward)
{
    const auto icon = make<Icon>();
    if (!reward.isItem) {
        if (const char* key = CostData::getStr(reward.resType))
            icon->setSource(LoadTexture::getTexture(key));
    } else if (const auto item = RItem::get(reward.itemId))
        icon->setSource(ItemManager::getItemIconPath(item.icon()));
    return icon;
}

// A resource's amount is part of its name, while the row's count shows `num`: resNum 5000 with num
// 1 puts 5000 before the resource's name and a 1 after the sign. An item's name comes alone.
std::string EventRewardRow::nameOf(const EventReward& reward)
{
    if (reward.isItem) {
        const auto item = RItem::get(reward.itemId);
        return item ? item.name() : "";
    }
    const char* key = CostData::getStr(reward.resType);
    // The key is both the lookup for the picture and the text to translate, so it goes through $()
    // on its own before it is put into the pattern.
    return key ? $("{0} {1}", Utils::numFormat(reward.resNum), $(key)) : "";
}

} // namespace game
