/*
 * Lays out one line of facts, with a title aligned right up to titleWidth_ and the value after it.
 * made creates the labels, so setValue and setIcon have to wait for it.
 */
#include "client/game/map/UI/LabelItem.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kEdge = 14, kGap = 12, kIcon = 28;

} // namespace

LabelItem::LabelItem(std::string title, double titleWidth, double valueWidth)
    : title_(std::move(title)), titleWidth_(titleWidth), valueWidth_(valueWidth)
{
}

void LabelItem::made()
{
    Container::made();
    setTouchable(false);
    add(DisplayUtil::createLabel(title_, {.x = kEdge, .align = Align::Right, .shrinks = true, .width = titleWidth_ - kEdge}));
    value_ = add(DisplayUtil::createLabel("", {.x = titleWidth_ + kGap, .color = 0xFFFFFF, .width = valueWidth_}));
}

void LabelItem::setValue(const std::string& value) { value_->setText(value); }

void LabelItem::setIcon(const std::string& name)
{
    // The old icon goes first, otherwise both would lie on top of each other.
    if (icon_)
        icon_->removeFromParent(true);
    icon_ = name.empty() ? nullptr : MapUIUtils::createImage(name, this);
    if (icon_) {
        icon_->scaleToWidth(kIcon);
        icon_->scaleToHeight(kIcon);
        icon_->moveTo(titleWidth_ + kGap, -2);
    }
    // Makes room for an icon or takes it back: with a title width of 200 the value starts at 212
    // alone and at 246 beside an icon.
    value_->setX(titleWidth_ + kGap + (icon_ ? kIcon + 6 : 0));
}

} // namespace game
