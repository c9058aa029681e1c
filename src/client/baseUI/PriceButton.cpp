/*
 * Extends a button with a strip that holds an icon and a price under the label. The strip is built
 * hidden, and setPrice fills it, shows or hides it and changes the bottom padding so that the
 * label makes room. Each layout then puts the strip back at the bottom centre. setPrice writes to
 * the text that made creates, so made has to run first.
 */
#include "client/baseUI/PriceButton.h"

#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kIconSize = 24;
constexpr double kPriceWidth = 124;
constexpr double kPriceHeight = 22;
constexpr double kEdge = 5; // below the price
constexpr double kSide = 6, kTop = 2;

} // namespace

PriceButton::PriceButton(std::string label, int type, double fontSize, std::string icon)
    : Button(std::move(label)), type_(type), fontSize_(fontSize), icon_(std::move(icon))
{
}

void PriceButton::made()
{
    Button::made();
    DisplayUtil::colorBtn(*this, type_, fontSize_);
    setIconPosition(IconPosition::Top); // the label then keeps within the padding, above the price
    price_ = face().addNew<Container>();
    price_->setTouchable(false);
    price_->setVisible(false);
    const auto strip = MapUIUtils::createImage("black-bar", price_);
    strip->scaleToWidth(kPriceWidth);
    strip->scaleToHeight(kPriceHeight);
    const auto icon = MapUIUtils::createImage(icon_, price_);
    icon->scaleToWidth(kIconSize);
    icon->scaleToHeight(kIconSize);
    // The icon is 2 taller than the strip, so y is -1 and it sticks out by 1 above and below.
    icon->moveTo(2, (kPriceHeight - kIconSize) / 2);
    text_ = MapUIUtils::createTextField("", price_, kPriceWidth - kIconSize - 6, kPriceHeight, {.size = 18});
    text_->setX(kIconSize + 2);
}

void PriceButton::setPrice(const std::string& price)
{
    text_->setText(price);
    price_->setVisible(!price.empty());
    // With a price the bottom padding is 22 + 5 = 27, just what layout gives the strip; without
    // one it falls back to 2.
    setPadding({kSide, kTop, kSide, price.empty() ? kTop : kPriceHeight + kEdge});
}

void PriceButton::setCost(double cost) { setPrice(Utils::numFormat(cost)); }

void PriceButton::layout()
{
    Button::layout();
    const Point size{layoutWidth(), layoutHeight()}; // as just set
    price_->moveTo((size.x - kPriceWidth) / 2, size.y - kPriceHeight - kEdge);
}

} // namespace game
