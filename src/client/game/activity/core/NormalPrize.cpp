/*
 * Draws one prize of a points event: on the left the reward with its count and worth, on the right
 * the points it needs with a yes or no mark. The constructor stores its arguments and made()
 * builds the children from them. Both halves read data_ and point_ as they were handed over, so a
 * change of the points shows only in a new NormalPrize.
 */
#include "client/game/activity/core/NormalPrize.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/activity/core/EventRewardRow.h"
#include "client/game/city/CostData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kTextX = 128, kNameWidth = 190, kNeedX = 325, kNeedWidth = 220;
constexpr std::uint32_t kOrange = 0xE8873A;

} // namespace

NormalPrize::NormalPrize(PointsReward data, double point, std::string texture)
    : data_(std::move(data)), point_(point), texture_(std::move(texture))
{
}

void NormalPrize::made()
{
    Container::made();
    // The background goes in before the reward and the needs, so that they lie on top of it.
    MapUIUtils::createImage(texture_, this, AtlasNames::ACTIVITY);
    showReward();
    showNeeds();
}

void NormalPrize::showReward()
{
    const EventReward& reward = data_.reward;
    // Only a resource can be secret. An item with isshow off keeps its icon and name, while a
    // secret resource gets a bare Icon and no name. Count and worth are drawn in both cases.
    const bool isSecret = !data_.isshow && !reward.isItem;
    if (isSecret)
        make<Icon>()->setParent(this, 16, 10);
    else {
        EventRewardRow::createIcon(reward)->setParent(this, 16, 10);
        const char* resource = CostData::getStr(reward.resType);
        add(DisplayUtil::createLabel(
            reward.isItem ? EventRewardRow::nameOf(reward) : $(resource ? resource : ""),
            {.x = kTextX, .y = 14, .size = 20, .color = ink::BRIGHT, .wordWrap = true, .shrinks = true, .width = kNameWidth}));
    }
    const auto count = add(ItemManager::getNumSp(reward.num, "num1/"));
    count->moveTo(12, 78);
    count->setRotation(-0.5);
    add(DisplayUtil::createLabel(
        worth(), {.x = kTextX, .y = 84, .size = 20, .color = kOrange, .bold = true, .shrinks = true, .width = kNameWidth}));
}

// With isshow off, this gives the count under another caption instead of a value. Otherwise a
// resource is worth its resNum and an item the costNum of its record.
std::string NormalPrize::worth() const
{
    const EventReward& reward = data_.reward;
    if (!data_.isshow)
        return $("Precious Item:") + Utils::numFormat(reward.num);
    if (!reward.isItem)
        return $("Value:") + Utils::numFormat(reward.resNum);
    // An item without a record yields a label without text.
    const auto item = RItem::get(reward.itemId);
    return item ? $("Value:") + Utils::numFormat(item.costNum()) : "";
}

void NormalPrize::showNeeds()
{
    const auto line = [this](const std::string& text, double y, std::uint32_t color) {
        add(DisplayUtil::createLabel(text, {.x = kNeedX,
                                            .y = y,
                                            .size = 24,
                                            .color = color,
                                            .bold = true,
                                            .align = Align::Center,
                                            .shrinks = true,
                                            .width = kNeedWidth}));
    };
    line($("Point Needed"), 26, ink::BRIGHT);
    line(Utils::numFormat(data_.needPoint), 62, ink::GOOD);
    // Reaching the exact number is enough: with needPoint 500, 500 points give "yes" and 499 give
    // "no".
    MapUIUtils::createImage(point_ >= data_.needPoint ? "yes" : "no", this)->moveTo(558, 38);
}

} // namespace game
