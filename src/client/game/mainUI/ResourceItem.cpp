/*
 * Shows one resource as an icon with an amount, and opens the screen for more of it on a tap.
 * While growth is negative the item is attached to the TimeCounter, whose updateTime calls switch
 * the text between red and white. When that ends it detaches and the text is left white.
 */
#include "client/game/mainUI/ResourceItem.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr const char* kKeys[] = {"food", "water", "wood", "iron", "money"};
constexpr double kSize = 16, kColoredSize = 19;
constexpr double kWidth = 51; ///< leaves room before the next figure

} // namespace

// The clamp keeps the index inside kKeys: -1 becomes food, 7 becomes money.
ResourceItem::ResourceItem(int type) : type_(kKeys[std::clamp(type, 0, 4)]) {}
void ResourceItem::made()
{
    Container::made();
    const auto icon = MapUIUtils::createImage(type_, this);
    icon->scaleToWidth(30);
    icon->scaleToHeight(30);
    label_ = addNew<TextField>(kWidth, 30, "0", TextFormat{.size = kSize, .bold = true});
    label_->setWordWrap(false);
    label_->setShrinks(true);
    label_->moveTo(33, 8);
    label_->setTouchable(true);
    setName(type_);
    on(TouchEvent::kType, this, &ResourceItem::onTouch);
}

void ResourceItem::setNum(int num)
{
    num_ = num;
    label_->setText(Utils::numFormat2String(num));
}

void ResourceItem::setColor(std::uint32_t color) { showColor(color, kColoredSize); }

void ResourceItem::showColor(std::uint32_t color, double size)
{
    label_->setFormat({.size = size, .color = color, .bold = true});
}

void ResourceItem::setNegativeGrowth(bool negative)
{
    // The bar passes the state on every refresh; only a change may attach, detach or reset the
    // color.
    if (negative == negativeGrowth_)
        return;
    negativeGrowth_ = negative;
    if (negative)
        return TimeCounter::getInstance().attach(this);
    TimeCounter::getInstance().detach(this);
    showColor(0xFFFFFF, label_->format().size);
}

// The parity of now() / 1000 picks the color: 3500 gives 3, so white; 4200 gives 4, so red. The
// current text size is kept.
void ResourceItem::updateTime() { showColor(Loop::get().now() / 1000 % 2 ? 0xFFFFFF : 0xFF0000, label_->format().size); }

void ResourceItem::onTouch(Event& event)
{
    const Touch* touch = static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended);
    if (touch && touch->endedOn(this))
        SceneManager::getInstance().buildingManager->openByResScreen(type_);
}

} // namespace game
